namespace Vrex;

/// <summary>The look of a unit, a weapon or a piece of equipment.</summary>
public interface IModel
{
    /// <summary>Where the arms that carry it put themselves.</summary>
    Vector3 ParentPosition { get; }
    Vector3 ParentEulerAngles { get; }
    Transform Transform { get; }
    IReadOnlyList<IIKElement> IKElements { get; }

    /// <summary>The moves that its carrier takes over.</summary>
    Moves? Controller { get; }

    List<IIKElement> GetIKByType(IKType type);
    void SetParent(Transform parent, ModelPointType type);
    void DestroySelf();
}

/// <summary>A model with moves and loose parts of its own.</summary>
public interface IWeaponModel : IModel
{
    Figure? Animator { get; }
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
