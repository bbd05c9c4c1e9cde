namespace Merge.Tests;

/// <summary>The real game, without a window: started by its own first scene, kept in real files, left and opened again at will.</summary>
public sealed class MergeGame : IDisposable
{
    readonly TemporaryFolder folder = new();
    Play? play;

    public MergeGame() => Start(new(2026, 1, 5, 8, 0, 0, DateTimeKind.Utc));

    public IEnumerable<string> Errors => play!.Errors;

    public IPayer Player => MonoBehaviourBase.Payer!;
    public DataResource Gold => Get<DataResource>(ReferenceType.Resources, "resources.gold");
    public DataResource Gems => Get<DataResource>(ReferenceType.Resources, "resources.gems");
    public DataSlots Board => Player.GetDatas<DataSlots>(ReferenceType.Slots)!;
    public DataUnitsMerge Units => Player.GetDatas<DataUnitsMerge>(ReferenceType.Units)!;
    public DataTutorial Tutorial => Get<DataTutorial>(ReferenceType.Tutorials, "tutorials.main");

    /// <summary>The levels on the board in the order of its cells: 0 for an empty one, below 0 for a closed box.</summary>
    public IEnumerable<long> Cells => Board.Items.Cast<DataSlot>().Select(slot =>
        (slot.DataUnit?.Reference?.level ?? 0) * (slot.State == UnitState.Hidden ? -1 : 1));

    public DataSlot Cell(int index) => (DataSlot)Board.Items[index];
    public DataUnitMerge Unit(long level) => Units.ItemsByLevel[level];
    public T Get<T>(ReferenceType type, string id) where T : Data => ExtensionsBase.GetData<T>(type, id)!;

    /// <summary>Puts ships on the board, in order, as merges would.</summary>
    public void Place(params long[] levels)
    {
        for (var i = 0; i < levels.Length; i++) Cell(i).SetUnit(Unit(levels[i]).ReferenceId, UnitAction.Merged);
    }

    /// <summary>Ends the game without a word to it, as a crash does, and starts it again.</summary>
    public void Crash(double hoursLater = 0) => Start(Clock.Now.AddHours(hoursLater));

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
        play = new();
        ContentFolder.Mount("merge");
        DataFolder.Current = new DataFolder(folder.Path);
        Clock.SetNow(now);
        Play.Open("scenes/start");
        for (var frame = 0; frame < 300 && (Board?.Spawns ?? 0) == 0; frame++) Play.Frames(1);
        Play.Wait(1);
    }
}
