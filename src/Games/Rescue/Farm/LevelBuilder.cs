namespace Vrex.YARROWGATE;

/// <summary>Shows the buildings that belong to the farm's level.</summary>
public class LevelBuilder : MonoBehaviourBase, ISubscriber
{
    /// <summary>Buildings by level. If a level is listed twice, the last entry wins.</summary>
    public LevelBuilding[] levels = [];

    /// <summary>The player's farm.</summary>
    public ReferenceGetter dataFarm = new();

    /// <summary>Seconds until a new building appears, while the camera moves there.</summary>
    public float buildTime;

    DataFarmResque? farm;

    public string Description { get; set; } = nameof(LevelBuilder);

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded) Init();
    }

    /// <summary>Shows the buildings of the farm, and updates them whenever the farm changes.</summary>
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

    void OnChangeFarm() => After(buildTime, () =>
    {
        Build();
        Sounds?.Play((int)RescueSound.Build);
        foreach (var built in BuildingOf(farm!.Level)?.objects ?? []) Effects?.Play((int)RescueEffect.Dust, built.Transform.Position, Quaternion.Identity);
    });

    /// <summary>Applies all levels in order, since a later level can hide what an earlier one has shown.</summary>
    void Build()
    {
        for (long level = 0; level <= farm?.Level; level++) BuildingOf(level)?.Set();
    }

    LevelBuilding? BuildingOf(long level) => levels.LastOrDefault(building => building.Level == level);
}

/// <summary>Objects that one level of the farm shows or hides.</summary>
public class LevelBuilding
{
    /// <summary>Label for whoever edits the content. The program doesn't read it.</summary>
    public string name = "";

    /// <summary>Whether the objects are shown. If not, they are hidden.</summary>
    public bool enable = true;

    public SceneObject[] objects = [];

    /// <summary>Level of the farm from which on this applies.</summary>
    public int Level { get; set; }

    /// <summary>Shows or hides the objects.</summary>
    public void Set()
    {
        foreach (var thing in objects) thing.Active = enable;
    }
}
