using Vrex;

namespace Framework.Tests.Model;

/// <summary>Data services of a game with real save files. A test can restart it with the same files.</summary>
sealed class SavedGame(string folder) : IDisposable
{
    Play? play;

    public Hub UI { get; private set; } = null!;
    public ProfileBase Profile { get; private set; } = null!;
    public IEnumerable<string> Errors => play!.Errors;

    /// <summary>Texts of the errors and warnings logged since the last start.</summary>
    public IEnumerable<string> Complaints => play!.Lines.Where(line => line.Level != LogLevel.Info).Select(line => line.Text);

    public DataResource Gold => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold")!;
    public DataLong Frequency => ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, "longs.ads.freq")!;
    public DataLong FirstStart => ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, "longs.registrationDate")!;

    /// <summary>Text key of the notice about the saved game that is shown now, or null.</summary>
    public static string? Notice => Scene.FindComponents<SaveNotice>().SingleOrDefault()?.text!.Text;

    public string PathOf(string file) => Path.Combine(folder, file);

    /// <summary>Starts the game. If it is already running, it ends first like a killed process.</summary>
    /// <param name="changed">Called after each change on the disk.</param>
    public SavedGame Start(Action? changed = null, Action? whenLoaded = null)
    {
        play?.Dispose();
        play = new();
        ContentFolder.MountCommon();
        DataFolder.Current = new DataFolder(folder, changed ?? (() => { }));

        UI = new SceneObject("UI").Add<Hub>(hub => hub.WhenLoaded = whenLoaded);
        foreach (var service in new[] { "Files", "ReferencesContainer", "Profile" })
            Resources.Load<Template>($"SystemInstantiator/{service}")!.Create();
        Profile = (ProfileBase)MonoBehaviourBase.Profile!;
        for (var frame = 0; frame < 60 && !UI.Loaded; frame++) Play.Frames(1);
        Assert.True(UI.Loaded, string.Join("\n", Errors));
        return this;
    }

    public void Dispose() => play?.Dispose();

    internal sealed class Hub : StaticBehaviour
    {
        public override StaticType StaticType => StaticType.UI;
        public List<object?> Progress { get; } = [];
        public bool Loaded { get; private set; }
        public Action? WhenLoaded { get; set; }

        public override void Reaction(Message message, object?[] parameters)
        {
            if (message == Message.LoadingProgress) Progress.Add(parameters[0]);
            if (message != Message.ProfileLoaded) return;
            Loaded = true;
            WhenLoaded?.Invoke();
        }
    }
}
