namespace Merge.Tests;

/// <summary>
/// Runs the real game with its real configuration and real saved files. It can be closed and opened again. Without its screen,
/// months of play take seconds.
/// </summary>
public sealed class MergeGame : RunningGame
{
    public MergeGame(bool hasScreen = false) : base("merge")
    {
        HasScreen = hasScreen;
        Start(Play.Begin);
    }

    /// <summary>Whether the game has a screen. A change takes effect at the next start.</summary>
    public bool HasScreen { get; set; }

    public List<(Message Message, object?[] Parameters)> Heard => Scene.FindComponents<Hub>().Single().Heard;

    public DataResource Gold => Resource("gold");
    public DataResource Gems => Resource("gems");
    public DataSlots Board => Player.GetDatas<DataSlots>(ReferenceType.Slots)!;
    public DataUnitsMerge Units => Player.GetDatas<DataUnitsMerge>(ReferenceType.Units)!;
    public DataTutorial Tutorial => Get<DataTutorial>(ReferenceType.Tutorials, "tutorials.main");
    public IEnumerable<DataSlot> Slots => Board.Items.Cast<DataSlot>();

    /// <summary>Ship level of each cell of the board: 0 for an empty cell, negative for a closed box.</summary>
    public IEnumerable<long> Cells => Slots.Select(slot => (slot.DataUnit?.Reference?.Level ?? 0) * (slot.State == UnitState.Hidden ? -1 : 1));

    /// <summary>Level of the best ship.</summary>
    public long LastLevel => Units.ItemsByLevel.Keys.Max();

    protected override double Pause => 0.2;

    public DataSlot Cell(int index) => (DataSlot)Board.Items[index];
    public DataUnitMerge Unit(long level) => Units.ItemsByLevel[level];

    /// <summary>Goes from the first page to the main page.</summary>
    /// <param name="guided">Whether the tutorial is shown. If not, its hand and guides stay hidden.</param>
    public static void Enter(bool guided = false)
    {
        Play.Tap("UI/Windows/PrivacyPolicy/Panel/Agree");
        Play.Wait(0.5);
        if (!guided) Find("Tutorial").Active = false;
    }

    /// <summary>Puts ships of the given levels on the first cells of the board, as if they had been merged.</summary>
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
