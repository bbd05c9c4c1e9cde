namespace Vrex;

/// <summary>The index of a unit or prop: what it is and where its parts are, so that whoever touches it need not search.</summary>
public class ColliderInfo : MonoBehaviourBase
{
    const string UsualModel = "Prefabs/Units/unit_model";

    public bool IsGift { get; set; }
    public bool IsBonus { get; set; }
    public bool IsCrash { get; set; }
    public bool IsCar { get; set; }
    public Collider[] Colliders { get; set; } = [];

    /// <summary>The unit's look. Without one it gets the usual model when that is first asked for.</summary>
    public SceneObject? model;

    /// <summary>Free for the game to use.</summary>
    public bool Spawned { get; set; }

    public ICrashable? Crashable { get; private set; }
    public SettingsContainer? SettingsContainer { get; set; }
    public IUnitController? Controller { get; set; }
    public PController? PController { get => Controller as PController; set => Controller = value; }
    public IAI? AI { get; set; }

    /// <summary>The one by which the registry knows it. A unit has none unless its game gives it one.</summary>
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

    /// <summary>Finds the parts and registers. Whoever puts a unit together calls it again, before a brain is made.</summary>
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
