namespace Vrex;

/// <summary>Quick access to the components of a unit or prop, so that whoever touches its collider doesn't have to search for them.</summary>
public class ColliderInfo : MonoBehaviourBase
{
    const string UsualModel = "Prefabs/Units/unit_model";

    /// <summary>Whether this is a gift to be collected.</summary>
    public bool IsGift { get; set; }

    /// <summary>Whether this is a bonus to be collected.</summary>
    public bool IsBonus { get; set; }

    /// <summary>Whether this is a prop that can break.</summary>
    public bool IsCrash { get; set; }

    /// <summary>Whether this is a car.</summary>
    public bool IsCar { get; set; }
    public Collider[] Colliders { get; set; } = [];

    /// <summary>Model of the unit. If there is none, the usual model is created when it is first needed.</summary>
    public SceneObject? model;

    /// <summary>Whether the object was spawned. Games set and read this as they need; nothing else uses it.</summary>
    public bool Spawned { get; set; }

    /// <summary>The prop's hit points and wreck; null if it can't break.</summary>
    public ICrashable? Crashable { get; private set; }
    public SettingsContainer? SettingsContainer { get; set; }
    public IUnitController? Controller { get; set; }
    public PController? PController { get => Controller as PController; set => Controller = value; }
    public IAI? AI { get; set; }

    /// <summary>The collider under which this is registered. A unit has none unless its game sets one.</summary>
    public Collider? Collider
    {
        get;
        set
        {
            ActionServices.ColliderInfoContainer?.UnRegister(this);
            field = value;
            ActionServices.ColliderInfoContainer?.Register(this);
        }
    }

    public SceneObject Model => model ??= CreateModel();
    public MeshView? Renderer => field = field.AliveOrNull() ?? Model.GetBelow<MeshView>(evenInactive: true);

    /// <summary>Finds the components and registers the collider. Whoever puts a unit together must call this again before the AI is created.</summary>
    public virtual void Init()
    {
        if (IsCrash) Crashable = Get<ICrashable>();
        Collider = IsGift || IsBonus || IsCrash ? Get<Collider>() : Collider;
        SettingsContainer = Get<SettingsContainer>();
        Controller = Get<IUnitController>();
        AI = Controller?.AI;
    }

    protected override void OnFirstFrame() => Init();

    protected override void OnDestroyed()
    {
        model.AliveOrNull()?.Destroy();
        ActionServices.ColliderInfoContainer?.UnRegister(this);
    }

    SceneObject CreateModel()
    {
        var created = Resources.Load<Template>(UsualModel)?.Create();
        if (created == null) Log.Error($"There is no \"{UsualModel}\".", this);
        created ??= new("Model");
        created.Transform.Position = Transform.Position;
        return created;
    }
}
