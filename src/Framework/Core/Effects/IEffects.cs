namespace Vrex;

/// <summary>Shows effects by their number. Whoever shows one decides how long it stays, and hands it back.</summary>
public interface IEffects : IStatic, IResourcesContainer
{
    Transform Container { get; }
    void Play(int id, Transform parent, bool setParent);
    Transform? Play(int id, Vector3 position, Quaternion rotation);

    /// <summary>The effect that is bound to this hit on this substance, looking along the normal.</summary>
    void Play(HitType hit, Substance? material, Vector3 point, Vector3 normal);
    void Play(HitType hit, Hit found);

    /// <param name="effect">What <see cref="Play(int, Vector3, Quaternion)"/> gave.</param>
    void PutIntoPool(int id, Transform effect);
}
