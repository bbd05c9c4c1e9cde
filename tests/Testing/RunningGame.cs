using Vrex;

namespace Testing;

/// <summary>A real game with its real content, kept in real files, which a test can leave, crash and open again at will.</summary>
/// <param name="files">Content of the test's own, which is found before the game's.</param>
public abstract class RunningGame(string name, params (string Path, string Text)[] files) : IDisposable
{
    static readonly (string Path, string Text) services =
        ("services.json", """{ "children": [{ "Hub": {} }, { "Instantiator": { "path": "SystemInstantiator", "setParent": false } }] }""");

    readonly TemporaryFolder folder = new();
    Play? play;

    /// <summary>What has been logged since the last start.</summary>
    public List<LogLine> Lines => play!.Lines;
    public IEnumerable<string> Errors => play!.Errors;

    /// <summary>Errors and warnings since the last start, but for those that every start brings.</summary>
    public IEnumerable<string> Complaints => ComplainingLines.Select(line => line.Text);

    IEnumerable<LogLine> ComplainingLines =>
        Lines.Where(line => line.Level != LogLevel.Info && !line.Text.StartsWith("First call") && !line.Text.StartsWith("File '"));

    public string Folder => folder.Path;

    /// <summary>In bytes, once all that the game has given to the disk is there.</summary>
    public long SizeOfSaves
    {
        get
        {
            DataFolder.Current.Flush();
            return new DirectoryInfo(Folder).EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length);
        }
    }

    public IPayer Player => MonoBehaviourBase.Payer!;
    public DataResource Resource(string id) => Get<DataResource>(ReferenceType.Resources, "resources." + id);
    public T Get<T>(ReferenceType type, string id) where T : Data => ExtensionsBase.GetData<T>(type, id)!;

    protected virtual (string Path, string Text)[] Files => files;

    /// <inheritdoc cref="Windows.Pause"/>
    protected virtual double Pause => Windows.Pause;

    /// <summary>Lets time pass with as few frames as possible.</summary>
    public static void Wait(double seconds)
    {
        for (var end = Clock.Time + seconds; Clock.Time < end;) Play.Frame(Clock.LongestFrame);
    }

    public void ListenToSounds() => ((Sounds)MonoBehaviourBase.Sounds!).debug = true;

    /// <summary>Those of the named sounds that were played since <see cref="ListenToSounds"/>, in their order.</summary>
    public IEnumerable<string> SoundsPlayed(params string[] sounds) =>
        from line in Lines
        from sound in sounds
        where line.Text.Contains($"sounds/{sound};")
        select sound;

    public void Save()
    {
        MonoBehaviourBase.Profile!.SaveImmediate();
        DataFolder.Current.Flush();
    }

    /// <summary>Ends the game without a word to it, as a crash does, and starts it again.</summary>
    public void Crash() => Start(Clock.Now);

    /// <summary>Starts again from a save in which the item of this record belongs to one that no longer exists.</summary>
    public void ReturnWithLostRecord(string id)
    {
        Save();
        foreach (var file in Directory.GetFiles(Folder, "*", SearchOption.AllDirectories))
            File.WriteAllText(file, File.ReadAllText(file).Replace($"\"{id}\"", "\"gone\""));
        Crash();
    }

    /// <summary>Leaves the game as players do, and comes back later.</summary>
    public void Return(double hours = 0)
    {
        var back = Clock.Now.AddHours(hours);
        Game.Close();
        Start(back);
    }

    /// <summary>Ends the test, and fails it if the game has logged an error.</summary>
    public void EndWithoutErrors() => EndWithout(Lines.Where(line => line.Level == LogLevel.Error));

    /// <summary>The same, and a warning fails it too.</summary>
    public void EndWithoutComplaints() => EndWithout(ComplainingLines);

    public void Dispose()
    {
        End();
        folder.Dispose();
    }

    /// <summary>A subclass calls this once it is ready. Each start has other draws, and each run of the test the same.</summary>
    protected void Start(DateTime now)
    {
        var seed = play == null ? 1 : GameRandom.Generator.Next();
        End();
        play = new([services, .. Files]);
        GameRandom.Seed(seed);
        ContentFolder.Mount(name);
        DataFolder.Current = new DataFolder(Folder, inBackground: true);
        Clock.SetNow(now);
        Windows.Pause = Pause;
        Open();
        DataFolder.Current.Flush();
    }

    protected virtual void Open()
    {
        Play.Open("scenes/start");
        Play.Wait(1);
    }

    /// <summary>Starts the services alone and loads the profile, which takes no time by the calendar.</summary>
    /// <returns>What stands in for the screen.</returns>
    protected static Hub OpenWithoutScreen()
    {
        var now = Clock.Now;
        Play.Open("services");
        ((ProfileBase)MonoBehaviourBase.Profile!).autoSaveInterval = float.MaxValue;
        var hub = Scene.FindComponents<Hub>().Single();
        while (!hub.Heard.Exists(heard => heard.Message == Message.ProfileLoaded)) Play.Frames(1);
        Clock.SetNow(now);
        Play.Frames(1);
        return hub;
    }

    /// <summary>What the game has given to the disk gets there, however it ends.</summary>
    void End()
    {
        if (play != null) DataFolder.Current.Flush();
        play?.Dispose();
    }

    void EndWithout(IEnumerable<LogLine> faults)
    {
        // The place of a fault is asked for while the game still knows it.
        var text = string.Join('\n', faults);
        Dispose();
        if (text != "") throw new InvalidOperationException($"The game has logged:\n{text}");
    }
}
