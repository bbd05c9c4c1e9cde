namespace Merge.Tests;

/// <summary>
/// The real game: all services with the real configuration, kept in real files, left and opened again at will. Without its
/// screen, months of it take seconds; with it, everything is there that a player sees.
/// </summary>
public sealed class MergeGame : IDisposable
{
    public static readonly DateTime Begin = new(2026, 1, 5, 8, 0, 0, DateTimeKind.Utc);

    readonly TemporaryFolder folder = new();
    Play? play;

    public MergeGame(bool hasScreen = false)
    {
        HasScreen = hasScreen;
        Start(Begin);
    }

    /// <summary>A change counts from the next start on.</summary>
    public bool HasScreen { get; set; }

    public IEnumerable<string> Errors => play!.Errors;
    public List<(Message Message, object?[] Parameters)> Heard => Scene.FindComponents<Hub>().Single().Heard;

    public IPayer Player => MonoBehaviourBase.Payer!;
    public DataResource Gold => Resource("gold");
    public DataResource Gems => Resource("gems");
    public DataSlots Board => Player.GetDatas<DataSlots>(ReferenceType.Slots)!;
    public DataUnitsMerge Units => Player.GetDatas<DataUnitsMerge>(ReferenceType.Units)!;
    public DataTutorial Tutorial => Get<DataTutorial>(ReferenceType.Tutorials, "tutorials.main");
    public IEnumerable<DataSlot> Slots => Board.Items.Cast<DataSlot>();

    /// <summary>The levels on the board in the order of its cells: 0 for an empty one, below 0 for a closed box.</summary>
    public IEnumerable<long> Cells => Slots.Select(slot => (slot.DataUnit?.Reference?.level ?? 0) * (slot.State == UnitState.Hidden ? -1 : 1));

    public DataSlot Cell(int index) => (DataSlot)Board.Items[index];
    public DataUnitMerge Unit(long level) => Units.ItemsByLevel[level];
    public DataResource Resource(string name) => Get<DataResource>(ReferenceType.Resources, "resources." + name);
    public T Get<T>(ReferenceType type, string id) where T : Data => ExtensionsBase.GetData<T>(type, id)!;

    /// <summary>Comes from the first page to the harbour. Unless the test is about them, no guide points or speaks.</summary>
    public static void Enter(bool guided = false)
    {
        Play.Tap("UI/Windows/PrivacyPolicy/Panel/Agree");
        Play.Wait(0.5);
        if (!guided) Play.Find("UI/Windows/Tutorial").Active = false;
    }

    /// <summary>Puts ships on the board, in order, as merges would.</summary>
    public void Place(params long[] levels)
    {
        for (var i = 0; i < levels.Length; i++) Cell(i).SetUnit(Unit(levels[i]).ReferenceId, UnitAction.Merged);
    }

    /// <summary>Brings the player to a step of the main tutorial.</summary>
    public void GoToStep(long step)
    {
        while (Tutorial.Step < step && !Tutorial.IsCompleted) Tutorial.IncrementStep();
    }

    public void Buy(long level, bool fastBuy = true) => ExtensionsBase.Reaction(StaticType.UI, Message.ItemShopBuy, Unit(level).ReferenceId, fastBuy);

    /// <summary>Lets time pass with as few frames as possible.</summary>
    public static void Wait(double seconds)
    {
        for (var end = Clock.Time + seconds; Clock.Time < end;) Game.Frame(Clock.LongestFrame);
    }

    public long SizeOfSaves => new DirectoryInfo(folder.Path).EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length);

    public void Save() => ((ProfileBase)MonoBehaviourBase.Profile!).SaveImmediate();

    /// <summary>Ends the game without a word to it, as a crash does, and starts it again.</summary>
    public void Crash() => Start(Clock.Now);

    /// <summary>Leaves the game as players do, and comes back later.</summary>
    public void Return(double hours = 0)
    {
        var back = Clock.Now.AddHours(hours);
        Game.Close();
        Start(back);
    }

    public void Dispose()
    {
        play?.Dispose();
        folder.Dispose();
    }

    void Start(DateTime now)
    {
        play?.Dispose();
        play = new(("harbour.json", """{ "children": [{ "Hub": {} }, { "Instantiator": { "path": "SystemInstantiator", "setParent": false } }] }"""));
        ContentFolder.Mount("merge");
        DataFolder.Current = new DataFolder(folder.Path);
        Clock.SetNow(now);
        if (HasScreen) OpenScreen();
        else OpenModel(now);
    }

    static void OpenScreen()
    {
        Play.Open("scenes/start");
        Play.Wait(1);
    }

    void OpenModel(DateTime now)
    {
        Play.Open("harbour");
        // It saves when a test says so. Months of saving would also take minutes.
        ((ProfileBase)MonoBehaviourBase.Profile!).autoSaveInterval = float.MaxValue;
        while (!Heard.Exists(heard => heard.Message == Message.ProfileLoaded)) Play.Frames(1);
        Clock.SetNow(now);
        Play.Frames(1);
    }
}
