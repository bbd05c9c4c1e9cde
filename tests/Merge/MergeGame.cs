namespace Merge.Tests;

/// <summary>
/// The real game: all services with the real configuration, kept in real files, left and opened again at will. Without its
/// screen, months of it take seconds; with it, everything is there that a player sees.
/// </summary>
public sealed class MergeGame : RunningGame
{
    public MergeGame(bool hasScreen = false) : base("merge")
    {
        HasScreen = hasScreen;
        Start(Play.Begin);
    }

    /// <summary>A change counts from the next start on.</summary>
    public bool HasScreen { get; set; }

    public List<(Message Message, object?[] Parameters)> Heard => Scene.FindComponents<Hub>().Single().Heard;

    public DataResource Gold => Resource("gold");
    public DataResource Gems => Resource("gems");
    public DataSlots Board => Player.GetDatas<DataSlots>(ReferenceType.Slots)!;
    public DataUnitsMerge Units => Player.GetDatas<DataUnitsMerge>(ReferenceType.Units)!;
    public DataTutorial Tutorial => Get<DataTutorial>(ReferenceType.Tutorials, "tutorials.main");
    public IEnumerable<DataSlot> Slots => Board.Items.Cast<DataSlot>();

    /// <summary>The levels on the board in the order of its cells: 0 for an empty one, below 0 for a closed box.</summary>
    public IEnumerable<long> Cells => Slots.Select(slot => (slot.DataUnit?.Reference?.Level ?? 0) * (slot.State == UnitState.Hidden ? -1 : 1));

    /// <summary>That of the best ship.</summary>
    public long LastLevel => Units.ItemsByLevel.Keys.Max();

    protected override double Pause => 0.2;

    public DataSlot Cell(int index) => (DataSlot)Board.Items[index];
    public DataUnitMerge Unit(long level) => Units.ItemsByLevel[level];

    /// <summary>Comes from the first page to the harbour. Unless the test is about them, no guide points or speaks.</summary>
    public static void Enter(bool guided = false)
    {
        Play.Tap("UI/Windows/PrivacyPolicy/Panel/Agree");
        Play.Wait(0.5);
        if (!guided) Find("Tutorial").Active = false;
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

    public void Buy(long level, bool fastBuy = true) => Tell(Message.ItemShopBuy, Unit(level).ReferenceId, fastBuy);

    protected override void Open()
    {
        if (HasScreen) base.Open();
        else OpenWithoutScreen();
    }
}
