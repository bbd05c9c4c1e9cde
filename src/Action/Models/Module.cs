namespace Vrex;

/// <summary>Loose part of a weapon model, such as the magazine, and its place on the weapon.</summary>
public class Module : IModule
{
    /// <summary>Label for whoever edits the content. The program doesn't read it.</summary>
    public string name = "";
    public ModuleSlot Slot { get; set; }

    /// <summary>Place of the part on the weapon.</summary>
    public Transform? point;

    /// <summary>The part itself; null if it is missing.</summary>
    public Transform? CurrentTransform { get; set; }
    public bool MovePointToModule { get; set; } = true;

    /// <summary>Object whose local position and rotation the hand's grip point takes over. Null leaves the grip point as it is.</summary>
    public Transform? HandPointPattern { get; set; }

    public void PutIntoPoint(Transform? point)
    {
        if (!CurrentTransform.IsAlive()) return;
        if (CurrentTransform.Object.Get<Body>() is { } falling)
        {
            falling.Enabled = false;
            falling.Destroy();
        }
        CurrentTransform.SetParent(point ?? this.point, stay: false);
        (CurrentTransform.LocalPosition, CurrentTransform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }
}

/// <summary>Loose parts of a weapon model. If a slot is listed twice, the last entry wins.</summary>
public class ModulesController : IModulesController
{
    public List<Module> modules = [];

    public IModule? GetModule(ModuleSlot slot) => modules.FindLast(module => module.Slot == slot);
}

/// <summary>Loose part of a weapon that a hand can take out and put back.</summary>
public interface IModule
{
    /// <summary>Whether the hand's grip point first moves to the part.</summary>
    bool MovePointToModule { get; }

    /// <summary>The part itself; null if it is missing.</summary>
    Transform? CurrentTransform { get; }

    /// <summary>Object whose local position and rotation the hand's grip point takes over. Null leaves the grip point as it is.</summary>
    Transform? HandPointPattern { get; }

    /// <summary>Attaches the part to a point. Null puts it back to its place on the weapon.</summary>
    void PutIntoPoint(Transform? point);
}

/// <summary>Finds the loose parts of a weapon by their slots.</summary>
public interface IModulesController
{
    /// <summary>Returns the part in this slot; null if there is none.</summary>
    IModule? GetModule(ModuleSlot slot);
}

/// <summary>Places for loose parts on a weapon. <c>Cage</c> holds the magazine.</summary>
public enum ModuleSlot { None = 0, Cage = 1, Muzzle = 2, Butt = 3, Zevier = 4, Bolt = 5 }
