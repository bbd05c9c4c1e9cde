namespace Vrex;

/// <summary>What hit something.</summary>
public enum HitType { None = -1, Bullet = 0, Explosion = 1, Melee = 2 }

/// <summary>Says which effect is shown where a kind of hit meets a substance, which is known by its name.</summary>
public class MaterialBinder
{
    /// <summary>For the reader of the file.</summary>
    public string name = "";
    public PhysicsMaterial material = PhysicsMaterial.Default;
    public HitType hit;
    public int id;
}
