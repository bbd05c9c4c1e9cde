namespace Vrex;

/// <summary>Model of a unit, a weapon or an item: its appearance, and its position on each kind of mount.</summary>
public class Model : Component, IModel
{
    /// <summary>Id of the model; -1 if it has none. Nothing reads it yet.</summary>
    public int ID { get; set; } = -1;

    /// <summary>Position of the model on each kind of mount. If a kind is listed twice, the last entry wins.</summary>
    public ModelPointSettings[] settings = [];
    public Vector3 ParentPosition { get; set; } = new(-0.13f, 0, 0);
    public Vector3 ParentEulerAngles { get; set; }
    public IKElement[] ikElements = [];
    public AnimationSet? Controller { get; set; }

    public virtual ModelType Type => ModelType.None;
    public IReadOnlyList<IIKElement> IKElements => ikElements;

    /// <summary>Prepares the model before a unit wears it. The base class does nothing.</summary>
    public virtual void Init() { }
    public List<IIKElement> GetIKByType(IKType type) => [.. ikElements.Where(element => element.Type == type)];
    public void SetActive(bool active) => Object.Active = active;

    public void SetParent(Transform parent, ModelPointType type)
    {
        var seat = Array.FindLast(settings, seat => seat.type == type) ?? new();
        Transform.SetParent(parent, seat.localPosition, seat.localEuler);
        Object.SetLayerBelow(Layers.Named(type == ModelPointType.FirstPerson ? UnitLayers.LocalPlayer : UnitLayers.RemotePlayer));
    }

    /// <summary>Destroys the model. It leaves its parent at once, since it would otherwise still be found there until the end of the frame.</summary>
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

/// <summary>Model of a piece of equipment that a unit wears.</summary>
public class ModelItem : Model
{
    public CustomizeType type;
    public Garment? skin;

    public override ModelType Type => ModelType.Item;
    public CustomizeType CustomizeType => type;
    public Garment? Skin => skin ??= Get<Garment>();

    public override void Init() => skin = Object.GetBelow<Garment>(evenInactive: true);
}

/// <summary>Model of a unit, a weapon or a piece of equipment.</summary>
public interface IModel
{
    /// <summary>Local position that the arms take while they hold the model.</summary>
    Vector3 ParentPosition { get; }

    /// <summary>Local rotation that the arms take while they hold the model, in degrees.</summary>
    Vector3 ParentEulerAngles { get; }
    Transform Transform { get; }

    /// <summary>The grips at which limbs hold the model.</summary>
    IReadOnlyList<IIKElement> IKElements { get; }

    /// <summary>Animations of a character who carries the model; null if the character keeps its own.</summary>
    AnimationSet? Controller { get; }

    /// <summary>Returns the grips for this view.</summary>
    List<IIKElement> GetIKByType(IKType type);

    /// <summary>Attaches the model to a parent, at its position for this kind of mount.</summary>
    void SetParent(Transform parent, ModelPointType type);
    void DestroySelf();
}

/// <summary>Weapon model with its own animations and loose parts.</summary>
public interface IWeaponModel : IModel
{
    Animator? Animator { get; }

    /// <summary>The loose parts of the weapon, such as its magazine.</summary>
    IModulesController ModulesController { get; }
}

public enum ModelType { None = 0, Unit = 1, Weapon = 2, Item = 3 }

/// <summary>Kinds of mounts for a model: a character that others see, the player's own hands, or the shop.</summary>
public enum ModelPointType { ThirdPerson = 0, FirstPerson = 1, Shop = 2 }

/// <summary>Position and rotation of a model on one kind of mount.</summary>
public class ModelPointSettings
{
    /// <summary>Label for whoever edits the content. The program doesn't read it.</summary>
    public string name = "ThirdPerson";
    public ModelPointType type;

    /// <summary>Position and rotation (in degrees) relative to the mount.</summary>
    public Vector3 localPosition, localEuler;
}
