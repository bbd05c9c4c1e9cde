namespace Vrex;

/// <summary>A unit's hit points. It announces <see cref="Message.Destroy"/> when they run out, and <see cref="Message.Respawn"/> when it is back.</summary>
public interface IHitPointsSystem : ISender, ISubscriber, ICollider, ITeam
{
    Clamper HitPoints { get; }

    /// <summary>-1 for a unit that no other participant knows.</summary>
    int ViewID { get; }
    SceneObject Object { get; }

    /// <summary>Tells the other participants and applies it. True when the unit died of it.</summary>
    bool Damage(int performerId, int colliderType, float damage);

    /// <summary>Only applies it.</summary>
    bool DamageReceive(int performerId, int colliderType, float damage);
    void RespawnReceive(Vector3 position, Quaternion rotation);
}

/// <summary>Turns a hit into damage.</summary>
public interface IHPSystemProcessor
{
    void Respawn();
    void Init(IHitPointsSystem hpSystem);
    void Process(int performerId, Collider? collider, Settings parameters, int team);
}

/// <summary>Says whose hit points these are.</summary>
public interface IHitPointsSystemHandler : ISubscriber
{
    bool IsMine { get; }
    int Team { get; }
    int OwnerID { get; }
}

/// <summary>A part of a unit that wants to hear what its hit points announce.</summary>
public interface IHitHandler : ISubscriber;

/// <summary>How much more a hit on one part of the body counts.</summary>
public class ColliderDependence
{
    public string name = "";
    public Collider? collider;
    public float multiplier = 1;
    public ColliderType type;

    public ColliderType Type => type;
    public Collider? Collider => collider;

    public float GetMultiplier(Collider struck) => struck == collider ? multiplier : 1;
}
