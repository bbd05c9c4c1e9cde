namespace Vrex;

/// <summary>Drops boxes on the board: usual ones on a timer, golden ones as they are won.</summary>
public class CaseGenerator : StaticBehaviour, ICaseGenerator
{
    const int Usual = 0;
    const int Gold = 1;
    const float PlaceInterval = 0.667f;

    /// <summary>The step of the main tutorial from which usual boxes come by themselves.</summary>
    public int minTutorialStep = 6;

    /// <summary>Keeps the number of golden boxes that wait for room, since they were paid for.</summary>
    public ReferenceGetter goldBoxes = new();

    ReferenceSettingsLevelHelper? levels;
    DataSlots? board;
    DataTutorial? tutorial;
    bool usualWaits;

    public override StaticType StaticType => StaticType.CaseGenerator;

    DataLong? GoldWaiting => goldBoxes.GetData<DataLong>();

    /// <summary>A usual box comes only where none waits, so it is always ahead of the golden ones.</summary>
    public void AddToQueue(int unitType)
    {
        if (unitType == Gold) GoldWaiting?.Increment(1);
        else if (unitType == Usual && GoldWaiting?.Value is null or 0) usualWaits = true;
    }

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

    /// <returns>Whether the box need not be tried again.</returns>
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
