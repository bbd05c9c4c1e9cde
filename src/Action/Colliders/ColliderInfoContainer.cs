namespace Vrex;

/// <summary>The registry of games in which things touch and nobody shoots: it knows each collider's <see cref="ColliderInfo"/>, and no owners.</summary>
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

    public void AddCollidable(IEnumerable<Collider> colliders, ICollider obj) { }
    public void AddCollidable(Collider collider, ICollider obj) { }
    public void RemoveCollidable(IEnumerable<Collider> colliders) { }
    public ICollider? GetCollider(Collider collider) => null;
}

/// <summary>Finds the index of the thing that a collider belongs to.</summary>
public interface IColliderInfoContainer : ICollidersContainer
{
    void Register(ColliderInfo info);
    void UnRegister(ColliderInfo info);
    ColliderInfo? GetInfo(Collider collider);
}
