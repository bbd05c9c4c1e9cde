namespace Vrex;

/// <summary>
/// Registry of the <see cref="ColliderInfo"/> for each collider, for games in which things touch but nobody shoots. It
/// knows no owners of colliders.
/// </summary>
public class ColliderInfoContainer : StaticBehaviour, IColliderInfoContainer
{
    readonly Dictionary<Collider, ColliderInfo> dictionary = [];

    public override StaticType StaticType => StaticType.CollidersContainer;

    public void Register(ColliderInfo info)
    {
        if (info.Collider is { } collider) dictionary[collider] = info;
    }

    public void UnRegister(ColliderInfo info)
    {
        if (info.Collider is { } collider) dictionary.Remove(collider);
    }

    public ColliderInfo? GetInfo(Collider collider) => dictionary.GetValueOrDefault(collider);

    /// <summary>Does nothing, since this registry knows no owners.</summary>
    public void AddCollidable(IEnumerable<Collider> colliders, ICollider obj) { }

    /// <summary>Does nothing, since this registry knows no owners.</summary>
    public void AddCollidable(Collider collider, ICollider obj) { }

    /// <summary>Does nothing, since this registry knows no owners.</summary>
    public void RemoveCollidable(IEnumerable<Collider> colliders) { }

    /// <summary>Always returns null, since this registry knows no owners.</summary>
    public ICollider? GetCollider(Collider collider) => null;
}

/// <summary>Finds the <see cref="ColliderInfo"/> of the thing to which a collider belongs.</summary>
public interface IColliderInfoContainer : ICollidersContainer
{
    void Register(ColliderInfo info);
    void UnRegister(ColliderInfo info);
    ColliderInfo? GetInfo(Collider collider);
}
