namespace Vrex;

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
