namespace Vrex;

/// <summary>Causes of a hit.</summary>
public enum HitType { None = -1, Bullet = 0, Explosion = 1, Melee = 2 }

/// <summary>Assigns an effect to a type of hit on a material. The material is identified by its name.</summary>
public class MaterialBinder
{
    /// <summary>Name for readers of the content file. Not used by the game.</summary>
    public string name = "";
    public PhysicsMaterial material = PhysicsMaterial.Default;
    public HitType hit;

    /// <summary>Number of the effect to show, as in <see cref="Effects.effects"/>.</summary>
    public int id;
}
