namespace Vrex;

/// <summary>What travels with damage.</summary>
public interface IDamageInfo
{
    int SourceId { get; set; }
    float Damage { get; set; }
    ColliderType ColliderType { get; set; }

    /// <summary>Whether it hurts the side of its source too.</summary>
    bool TeamDamage { get; set; }
}

/// <summary>What all kinds of damage have in common.</summary>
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

/// <summary>A blast knows no friends.</summary>
public class ExplosionDamageInfo(int sourceId, float damage, ColliderType colliderType) : DamageInfo(sourceId, damage, colliderType)
{
    public override bool TeamDamage { get => true; set { } }
}
