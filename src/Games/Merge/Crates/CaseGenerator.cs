namespace Vrex;

/// <summary>Drops crates on the board: usual ones at intervals, golden ones when the player has won them.</summary>
public class CaseGenerator : StaticBehaviour, ICaseGenerator
{
    const int Usual = 0;
    const int Gold = 1;

    /// <summary>Seconds between two attempts to place a waiting crate.</summary>
    const float PlaceInterval = 0.667f;

    /// <summary>Step of the main tutorial from which usual crates fall automatically.</summary>
    public int minTutorialStep = (int)TutorialStep.Earn;

    /// <summary>Saved number of golden crates that wait for a free berth. Saved because the player has paid for them.</summary>
    public ReferenceGetter goldBoxes = new();

    ReferenceSettingsLevelHelper? levels;
    DataSlots? board;
    DataTutorial? tutorial;
    bool usualWaits;

    public override StaticType StaticType => StaticType.CaseGenerator;

    DataLong? GoldWaiting => goldBoxes.GetData<DataLong>();

    /// <summary>Queues a crate. A usual crate is only queued if no golden one waits.</summary>
    /// <param name="unitType">0 for a usual crate, 1 for a golden one.</param>
    public void AddToQueue(int unitType)
    {
        if (unitType == Gold) GoldWaiting?.Increment(1);
        else if (unitType == Usual && GoldWaiting?.Value is null or 0) usualWaits = true;
    }

    /// <summary>Drops a usual crate at once if there is a free berth.</summary>
    public void Generate() => Place(gold: false);

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded && levels is null) Init();
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.ProfileCommon, this);

    void Init()
    {
        levels = new();
        board = ExtensionsBase.GetDatas<DataSlots>(ReferenceType.Slots);
        tutorial = ExtensionsBase.GetData<DataTutorial>(ReferenceType.Tutorials, "tutorials.main");
        StartRoutine(QueueUsualBoxes());
        StartRoutine(PlaceQueuedBoxes());
        Log.Info("Case generator inited!", this);
    }

    IEnumerator<Wait> QueueUsualBoxes()
    {
        while (true)
        {
            yield return Wait.Seconds(levels?.CurrentSettings?.UsualTimer ?? 20);
            if (tutorial?.Step >= minTutorialStep) AddToQueue(Usual);
        }
    }

    IEnumerator<Wait> PlaceQueuedBoxes()
    {
        while (true)
        {
            yield return Wait.Seconds(PlaceInterval);
            if (usualWaits) usualWaits = !Place(gold: false);
            else if (GoldWaiting is { Value: > 0 } waiting && Place(gold: true)) waiting.Increment(-1);
        }
    }

    /// <summary>Tries to place a crate on a free berth.</summary>
    /// <returns>False if the crate has to be tried again later.</returns>
    bool Place(bool gold)
    {
        if (levels?.CurrentSettings is not { GeneratorEnabled: true } settings) return false;
        if (settings.Generate(gold) is not { } drawn)
        {
            Log.Error("Case is null!", this);
            return true;
        }
        if (board?.GetFree() is not { } free || levels.UnitOf(drawn.Level) is not { } unit) return false;
        free.SetUnit(unit.Id, gold ? UnitAction.GeneratedGold : UnitAction.Generated);
        return true;
    }
}
