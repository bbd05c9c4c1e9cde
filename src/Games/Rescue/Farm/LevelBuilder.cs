namespace Vrex.YARROWGATE;

/// <summary>Shows the buildings that the farm has at its level.</summary>
public class LevelBuilder : MonoBehaviourBase, ISubscriber
{
    /// <summary>Of two entries for one level the later counts.</summary>
    public LevelBuilding[] levels = [];
    public ReferenceGetter dataFarm = new();

    /// <summary>Seconds by which a new building comes late: the camera is on its way to it.</summary>
    public float buildTime;

    DataFarmResque? farm;

    public string Description { get; set; } = nameof(LevelBuilder);

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded) Init();
    }

    public void Init()
    {
        farm?.OnChangedItem -= OnChangeFarm;
        farm = dataFarm.GetData<DataFarmResque>();
        farm?.OnChangedItem += OnChangeFarm;
        Build();
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.ProfileCommon, this);
        Init();
    }

    protected override void OnDestroyed()
    {
        ExtensionsBase.RemoveSubscriber(StaticType.ProfileCommon, this);
        farm?.OnChangedItem -= OnChangeFarm;
    }

    void OnChangeFarm() => After(buildTime, () =>
    {
        Build();
        Sounds?.Play((int)RescueSound.Build);
        foreach (var built in BuildingOf(farm!.Level)?.objects ?? []) Effects?.Play((int)RescueEffect.Dust, built.Transform.Position, Quaternion.Identity);
    });

    /// <summary>From the first level up, so that a later one can take away what an earlier one brought.</summary>
    void Build()
    {
        for (long level = 0; level <= farm?.Level; level++) BuildingOf(level)?.Set();
    }

    LevelBuilding? BuildingOf(long level) => levels.LastOrDefault(building => building.Level == level);
}

/// <summary>What one level of the farm brings, or takes away.</summary>
public class LevelBuilding
{
    public string name = "";
    public bool enable = true;
    public SceneObject[] objects = [];
    public int Level { get; set; }

    public void Set()
    {
        foreach (var thing in objects) thing.Active = enable;
    }
}
