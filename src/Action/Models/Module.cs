namespace Vrex;

/// <summary>A loose part of a weapon model, and its place on the weapon.</summary>
public class Module : IModule
{
    public string name = "";
    public ModuleSlot Slot { get; set; }

    /// <summary>Where it belongs, and the part itself.</summary>
    public Transform? point;
    public Transform? CurrentTransform { get; set; }
    public bool MovePointToModule { get; set; } = true;

    /// <summary>If there is one, the hand's grip takes its local place and turn.</summary>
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

/// <summary>The loose parts of a weapon model. Of two in one slot the later counts.</summary>
public class ModulesController : IModulesController
{
    public List<Module> modules = [];

    public IModule? GetModule(ModuleSlot slot) => modules.FindLast(module => module.Slot == slot);
}

/// <summary>A part of a weapon that a hand can take out and put back.</summary>
public interface IModule
{
    /// <summary>Whether the hand's grip first goes to where the part is.</summary>
    bool MovePointToModule { get; }
    Transform? CurrentTransform { get; }
    Transform? HandPointPattern { get; }

    /// <summary>Without a point it goes back to its place on the weapon.</summary>
    void PutIntoPoint(Transform? point);
}

/// <summary>Finds the parts of a weapon.</summary>
public interface IModulesController
{
    IModule? GetModule(ModuleSlot slot);
}

public enum ModuleSlot { None = 0, Cage = 1, Muzzle = 2, Butt = 3, Zevier = 4, Bolt = 5 }
