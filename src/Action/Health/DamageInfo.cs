namespace Vrex;

/// <summary>Damage to be done: its source, its amount and the part of the body.</summary>
public interface IDamageInfo
{
    /// <summary>Id of whoever caused the damage.</summary>
    int SourceId { get; set; }
    float Damage { get; set; }
    ColliderType ColliderType { get; set; }

    /// <summary>Whether the damage also hurts members of the source's own team.</summary>
    bool TeamDamage { get; set; }
}

/// <summary>Base of the kinds of damage.</summary>
public abstract class DamageInfo(int sourceId, float damage, ColliderType colliderType) : IDamageInfo
{
    public int SourceId { get; set; } = sourceId;
    public float Damage { get; set; } = damage;
    public ColliderType ColliderType { get; set; } = colliderType;
    public abstract bool TeamDamage { get; set; }

    public override string ToString() => $"{GetType().Name}({SourceId}, {Damage}, {ColliderType})";
}

public class BulletDamageInfo(int sourceId, float damage, ColliderType colliderType, bool teamDamage) : DamageInfo(sourceId, damage, colliderType)
{
    public override bool TeamDamage { get; set; } = teamDamage;
}

/// <summary>Damage of an explosion, which also hurts the source's own team.</summary>
public class ExplosionDamageInfo(int sourceId, float damage, ColliderType colliderType) : DamageInfo(sourceId, damage, colliderType)
{
    public override bool TeamDamage { get => true; set { } }
}
