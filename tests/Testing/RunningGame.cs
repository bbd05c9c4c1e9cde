using Vrex;

namespace Testing;

/// <summary>Runs a game with its real content and real save files. A test can leave, crash and restart it.</summary>
/// <param name="name">Name of the game's content folder, such as "merge".</param>
/// <param name="files">Additional content files. They replace files of the game that have the same path.</param>
public abstract class RunningGame(string name, params (string Path, string Text)[] files) : IDisposable
{
    /// <summary>Scene that starts the services without any window.</summary>
    static readonly (string Path, string Text) services =
        ("services.json", """{ "children": [{ "Hub": {} }, { "Instantiator": { "path": "SystemInstantiator", "setParent": false } }] }""");

    readonly TemporaryFolder folder = new();
    Play? play;

    /// <summary>Lines logged since the game's last start.</summary>
    public List<LogLine> Lines => play!.Lines;

    /// <summary>Texts of the errors logged since the game's last start.</summary>
    public IEnumerable<string> Errors => play!.Errors;

    /// <summary>Texts of the errors and warnings logged since the game's last start.</summary>
    public IEnumerable<string> Complaints => ComplainingLines.Select(line => line.Text);

    IEnumerable<LogLine> ComplainingLines => Lines.Where(line => line.Level != LogLevel.Info);

    /// <summary>Path of the folder with the save files.</summary>
    public string Folder => folder.Path;

    /// <summary>Size of all save files in bytes. Waits until the game has finished writing.</summary>
    public long SizeOfSaves
    {
        get
        {
            DataFolder.Current.Flush();
            return new DirectoryInfo(Folder).EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length);
        }
    }

    /// <summary>The player's profile, which pays prices and receives rewards.</summary>
    public IPayer Player => MonoBehaviourBase.Payer!;

    /// <summary>Returns the player's amount of a resource, such as "gold".</summary>
    public DataResource Resource(string id) => Get<DataResource>(ReferenceType.Resources, "resources." + id);

    /// <summary>Returns the player's data for a record, which must exist.</summary>
    public T Get<T>(ReferenceType type, string id) where T : Data => ExtensionsBase.GetData<T>(type, id)!;

    /// <summary>Content files that the test adds to those of the game. They replace files that have the same path.</summary>
    protected virtual (string Path, string Text)[] Files => files;

    /// <inheritdoc cref="Windows.Pause"/>
    protected virtual double Pause => Windows.Pause;

    /// <summary>Runs the game for this many seconds of game time. To save time, each frame lasts as long as the engine allows.</summary>
    public static void Wait(double seconds)
    {
        for (var end = Clock.Time + seconds; Clock.Time < end;) Play.Frame(Clock.LongestFrame);
    }

    /// <summary>Makes the game log each sound that it plays until its next restart. <see cref="SoundsPlayed"/> needs this.</summary>
    public void ListenToSounds() => ((Sounds)MonoBehaviourBase.Sounds!).debug = true;

    /// <summary>Returns the names of the sounds played since <see cref="ListenToSounds"/>, in order. Sounds that are not asked for are left out.</summary>
    public IEnumerable<string> SoundsPlayed(params string[] sounds) =>
        from line in Lines
        from sound in sounds
        where line.Text.Contains($"sounds/{sound};")
        select sound;

    /// <summary>Saves the player's data at once, and waits until the files are written.</summary>
    public void Save()
    {
        MonoBehaviourBase.Profile!.SaveImmediate();
        DataFolder.Current.Flush();
    }

    /// <summary>Ends the game like a crash, without saving, and restarts it.</summary>
    public void Crash() => Start(Clock.Now);

    /// <summary>Saves and restarts the game as if an update had removed a record that the player has.</summary>
    public void ReturnWithLostRecord(string id)
    {
        Save();
        foreach (var file in Directory.GetFiles(Folder, "*", SearchOption.AllDirectories))
            File.WriteAllText(file, File.ReadAllText(file).Replace($"\"{id}\"", "\"gone\""));
        Crash();
    }

    /// <summary>Closes the game, which saves, and restarts it this many hours later.</summary>
    public void Return(double hours = 0)
    {
        var back = Clock.Now.AddHours(hours);
        Game.Close();
        Start(back);
    }

    /// <summary>Ends the test, and fails it if the game has logged an error since its last start.</summary>
    public void EndWithoutErrors() => EndWithout(Lines.Where(line => line.Level == LogLevel.Error));

    /// <summary>Ends the test, and fails it if the game has logged an error or a warning since its last start.</summary>
    public void EndWithoutComplaints() => EndWithout(ComplainingLines);

    public void Dispose()
    {
        End();
        folder.Dispose();
    }

    /// <summary>
    /// Starts or restarts the game. A subclass calls this at the end of its constructor. Each restart has different random
    /// numbers, but they are the same in every run of the test.
    /// </summary>
    /// <param name="now">Date and time in the game.</param>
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

    /// <summary>Opens the first scene and waits until it is ready.</summary>
    protected virtual void Open()
    {
        Play.Open("scenes/start");
        Play.Wait(1);
    }

    /// <summary>
    /// Starts only the game's services, without its windows, and loads the profile. Loading does not change the game's date and
    /// time. The game no longer saves at regular intervals.
    /// </summary>
    /// <returns>The stand-in for the UI hub.</returns>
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

    /// <summary>Ends the game. Files that are still being written are finished first.</summary>
    void End()
    {
        if (play != null) DataFolder.Current.Flush();
        play?.Dispose();
    }

    void EndWithout(IEnumerable<LogLine> faults)
    {
        // The text of a line names the path of its object, which is only known while the game runs.
        var text = string.Join('\n', faults);
        Dispose();
        if (text != "") throw new InvalidOperationException($"The game has logged:\n{text}");
    }
}
