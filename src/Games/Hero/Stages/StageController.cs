namespace Vrex.HERO;

/// <summary>Trigger at the end of a stage. Knows the stage's flags, and frees the friend when the hero arrives.</summary>
public class StageController : SenderBehaviour, ISubscriber, ITriggerListener, IContactListener
{
    /// <summary>The friend to rescue. The hero walks to this object.</summary>
    public SceneObject salvableUnit = null!;

    /// <summary>Service that receives this object's messages.</summary>
    public StaticType listenerType = StaticType.UI;

    /// <summary>Objects that are shown and hidden at the rescue.</summary>
    public SceneObject[] objectsToEnable = [], objectsToDisable = [];

    /// <summary>Effect that plays when the friend says thanks.</summary>
    public ParticleEmitter? openEffect;

    /// <summary>The flags in their order, without the start.</summary>
    StageCheckPoint[] checkPoints = [];

    List<Land> lands = [];
    bool isRescued;

    public override string Description { get => $"[BossIsland] {Object.Name}"; set => Object.Name = value; }

    /// <summary>Distance in metres from the start to the last flag.</summary>
    public float LevelLength { get; set; }

    /// <summary>Flag at which the stage starts.</summary>
    public StageCheckPoint? StartCheckPoint { get; set; }

    /// <summary>Flag at the end of the stage, whether the hero has reached it or not.</summary>
    public StageCheckPoint? LastCheckPoint { get; set; }
    public PlayerHero? Player { get; set; }

    /// <summary>The flags by their order. If two have the same, the first counts.</summary>
    public Dictionary<long, StageCheckPoint> Points
    {
        get
        {
            if (field.Count > 0) return field;
            foreach (var point in checkPoints)
                if (!field.TryAdd(point.order, point)) Log.Error($"Two flags of {Stages.Current?.Reference.name} have the order {point.order}");
            return field;
        }
    } = [];

    Vector3 RescuePoint => salvableUnit.Transform.Position;

    /// <summary>Returns the progress at a position as a share of the stage's length. Can exceed 1.</summary>
    public float GetCompletePercent(Vector3 position) => (Math.Abs(position.X - StartCheckPoint!.Position.X) + 1) / LevelLength;

    /// <summary>Returns a flag by its index. An index beyond the end gives the last flag.</summary>
    public StageCheckPoint GetPoint(int index) => checkPoints[Math.Min(index, checkPoints.Length - 1)];

    /// <summary>Returns the height of the lowest land between two x positions, or a huge number if there is none.</summary>
    public float LowestLand(float left, float right)
    {
        var lowest = float.MaxValue;
        foreach (var land in lands)
        {
            var top = land.Transform.Position;
            if (Math.Abs(2 * top.X - left - right) < land.Lenght + right - left) lowest = Math.Min(lowest, top.Y);
        }
        return lowest;
    }

    /// <summary>Sets the flag at which the hero respawns.</summary>
    public void ActivatePoint(StageCheckPoint checkPoint) => Player?.SetCheckPoint(checkPoint);

    public void ActivateSalvableUnit() => salvableUnit.Active = true;

    public void InitCheckPoints()
    {
        var stage = Transform;
        while (stage.Parent != null) stage = stage.Parent;
        lands = stage.Object.GetAllBelow<Land>();
        var all = stage.Object.GetAllBelow<StageCheckPoint>().FindAll(point => point.Enabled);
        foreach (var point in all) point.StageController = this;
        checkPoints = [.. all.Where(point => point.order >= 0).OrderBy(point => point.order)];
        StartCheckPoint = all.FindLast(point => point.IsStart) ?? checkPoints.FirstOrDefault();
        LastCheckPoint = checkPoints.MaxBy(point => point.order);
        if (StartCheckPoint is not { IsStart: true }) Log.Error($"\"{stage.Object.Name}\" has no checkpoint of order -1 to start from");
        if (LastCheckPoint != null) LevelLength = Math.Abs(LastCheckPoint.Position.X - StartCheckPoint!.Position.X);
    }

    public void OnEntered(AnyCollider mine, AnyCollider other) => OnEnter(other.Object);

    public void OnContact(in Contact contact) => OnEnter(contact.Other.Object);

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Say && parameters.Get<SayTextTypeHero>(0) == SayTextTypeHero.Thanks) PayThanks();
        if (message == Message.ChainRewardReady) Stages.TakeSavedReward(RescuePoint, parameters.Get<long>(0), parameters.Get<bool>(0), parameters.Get<bool>(1));
    }

    protected override void OnFirstFrame()
    {
        AddSubscriber(ExtensionsBase.Instance(listenerType));
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        InitCheckPoints();
    }

    void OnEnter(SceneObject other)
    {
        if (other.Tag != Tags.Player || isRescued || Player is not { IsDead: false }) return;
        isRescued = true;
        Player.DropCurrentWeapon();
        SendToUI(Message.BossDie, RescuePoint);
        ActivateSalvableUnit();
        foreach (var thing in objectsToDisable) thing.Active = false;
        foreach (var thing in objectsToEnable) thing.Active = true;
        Log.Info("The friend is free", this);
    }

    void PayThanks()
    {
        openEffect?.Object.Active = true;
        Battle.PayRescue(RescuePoint);
    }
}
