namespace Vrex;

/// <summary>Knows whom a struck collider belongs to. A game has this registry or <see cref="ColliderInfoContainer"/>: they share a key.</summary>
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

/// <summary>Finds what a collider belongs to.</summary>
public interface ICollidersContainer : IStatic
{
    void AddCollidable(IEnumerable<Collider> colliders, ICollider obj);

    /// <summary>The first owner of a collider keeps it.</summary>
    void AddCollidable(Collider collider, ICollider obj);
    void RemoveCollidable(IEnumerable<Collider> colliders);
    ICollider? GetCollider(Collider collider);
}

/// <summary>What can be hit: a unit's hit points, or a prop.</summary>
public interface ICollider
{
    string Name { get; }

    /// <summary>Nothing for what belongs to no side.</summary>
    ITeam? TeamController { get; }

    /// <summary>Takes a hit by a unit of that team, with the settings of its attack.</summary>
    void Process(int performerId, Collider? collider, Settings parameters, Vector3 point, int team);
}

/// <summary>The part of a body that was hit.</summary>
public enum ColliderType { None = 0, Body = 1, Head = 2, All = 3, Arm = 4, Leg = 5, Hand = 6, Foot = 7 }
