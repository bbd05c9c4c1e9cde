namespace Vrex;

/// <summary>Stands at the top of a template that is only a look, and knows how that sits on each kind of mount.</summary>
public class Model : Component, IModel
{
    public int ID { get; set; } = -1;

    /// <summary>Of two for one kind of mount the later counts.</summary>
    public ModelPointSettings[] settings = [];
    public Vector3 ParentPosition { get; set; } = new(-0.13f, 0, 0);
    public Vector3 ParentEulerAngles { get; set; }
    public IKElement[] ikElements = [];
    public AnimationSet? Controller { get; set; }

    public virtual ModelType Type => ModelType.None;
    public IReadOnlyList<IIKElement> IKElements => ikElements;

    public virtual void Init() { }
    public List<IIKElement> GetIKByType(IKType type) => [.. ikElements.Where(element => element.Type == type)];
    public void SetActive(bool active) => Object.Active = active;

    public void SetParent(Transform parent, ModelPointType type)
    {
        var seat = Array.FindLast(settings, seat => seat.type == type) ?? new();
        Transform.SetParent(parent, seat.localPosition, seat.localEuler);
        Object.SetLayerBelow(Layers.Named(type == ModelPointType.FirstPerson ? UnitLayers.LocalPlayer : UnitLayers.RemotePlayer));
    }

    /// <summary>It leaves its mount at once: whoever looks there in this frame finds only the next one.</summary>
    public void DestroySelf()
    {
        Object.Active = false;
        Transform.SetParent(null);
        Object.Destroy();
    }
}

public class ModelUnit : Model
{
    public override ModelType Type => ModelType.Unit;
}

public class ModelWeapon : Model, IWeaponModel
{
    public WeaponClass WeaponClass { get; set; }
    public ModulesController modulesController = new();

    public override ModelType Type => ModelType.Weapon;
    public Animator? Animator => field ??= Get<Animator>();
    public IModulesController ModulesController => modulesController;
}

/// <summary>A piece of equipment that is worn.</summary>
public class ModelItem : Model
{
    public CustomizeType type;
    public Garment? skin;

    public override ModelType Type => ModelType.Item;
    public CustomizeType CustomizeType => type;
    public Garment? Skin => skin ??= Get<Garment>();

    public override void Init() => skin = Object.GetBelow<Garment>(evenInactive: true);
}

/// <summary>The look of a unit, a weapon or a piece of equipment.</summary>
public interface IModel
{
    /// <summary>Where the arms that carry it put themselves.</summary>
    Vector3 ParentPosition { get; }
    Vector3 ParentEulerAngles { get; }
    Transform Transform { get; }
    IReadOnlyList<IIKElement> IKElements { get; }

    /// <summary>The moves that its carrier takes over.</summary>
    AnimationSet? Controller { get; }

    List<IIKElement> GetIKByType(IKType type);
    void SetParent(Transform parent, ModelPointType type);
    void DestroySelf();
}

/// <summary>A model with moves and loose parts of its own.</summary>
public interface IWeaponModel : IModel
{
    Animator? Animator { get; }
    IModulesController ModulesController { get; }
}

public enum ModelType { None = 0, Unit = 1, Weapon = 2, Item = 3 }

/// <summary>The kinds of mounts for a model.</summary>
public enum ModelPointType { ThirdPerson = 0, FirstPerson = 1, Shop = 2 }

/// <summary>How a model sits on one kind of mount.</summary>
public class ModelPointSettings
{
    public string name = "ThirdPerson";
    public ModelPointType type;
    public Vector3 localPosition, localEuler;
}
