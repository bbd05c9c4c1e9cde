namespace Vrex;

/// <summary>
/// Registry of the unit or prop to which each collider belongs. A game has either this or a
/// <see cref="ColliderInfoContainer"/>, since both are registered under the same key.
/// </summary>
public class CollidersContainer : StaticBehaviour, ICollidersContainer
{
    readonly Dictionary<Collider, ICollider> collidableObjects = [];

    public override StaticType StaticType => StaticType.CollidersContainer;

    public void AddCollidable(IEnumerable<Collider> colliders, ICollider obj)
    {
        foreach (var collider in colliders) AddCollidable(collider, obj);
    }

    public void AddCollidable(Collider collider, ICollider obj) => collidableObjects.TryAdd(collider, obj);

    public void RemoveCollidable(IEnumerable<Collider> colliders)
    {
        foreach (var collider in colliders) collidableObjects.Remove(collider);
    }

    public ICollider? GetCollider(Collider collider) => collidableObjects.GetValueOrDefault(collider);
}

/// <summary>Finds the unit or prop to which a collider belongs.</summary>
public interface ICollidersContainer : IStatic
{
    void AddCollidable(IEnumerable<Collider> colliders, ICollider obj);

    /// <summary>Registers the owner of a collider. If the collider already has one, the first owner stays.</summary>
    void AddCollidable(Collider collider, ICollider obj);
    void RemoveCollidable(IEnumerable<Collider> colliders);

    /// <summary>Returns the unit or prop to which the collider belongs; null if there is none.</summary>
    ICollider? GetCollider(Collider collider);
}

/// <summary>Something that can be hit: the hit points of a unit, or a prop.</summary>
public interface ICollider
{
    string Name { get; }

    /// <summary>Team of the target; null if it belongs to none.</summary>
    ITeam? TeamController { get; }

    /// <summary>Takes a hit.</summary>
    /// <param name="performerId">Network id of the player credited with the hit.</param>
    /// <param name="collider">The collider that was hit; null if unknown.</param>
    /// <param name="parameters">Settings of the weapon, which hold its damage.</param>
    /// <param name="point">Position of the hit in world space.</param>
    /// <param name="team">Team of the attacker.</param>
    void Process(int performerId, Collider? collider, Settings parameters, Vector3 point, int team);
}

/// <summary>Part of the body that was hit.</summary>
public enum ColliderType { None = 0, Body = 1, Head = 2, All = 3, Arm = 4, Leg = 5, Hand = 6, Foot = 7 }
