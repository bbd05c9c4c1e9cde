namespace Vrex;

/// <summary>
/// Shows visual effects by number and reuses finished ones. Effects made of UI elements are positioned in window pixels, those
/// made of particles, sprites or meshes in metres in the world.
/// </summary>
public class Effects : ResourcesContainer, IEffects
{
    /// <summary>Effects that can be shown, with their numbers.</summary>
    public List<FXEffect> effects = [];

    /// <summary>Material assumed if the object hit has none, or one without an effect.</summary>
    public PhysicsMaterial defaultMaterial = PhysicsMaterial.Default;

    /// <summary>Effects of hits by type of hit and material.</summary>
    public List<MaterialBinder> materialBinders = [];

    /// <summary>Whether every effect played at a point is logged.</summary>
    public bool debug;

    /// <summary>Effects waiting to be reused, by number.</summary>
    readonly Dictionary<int, ObjectPool<Transform>> pull = [];

    /// <summary>Original size and rotation of each effect, and whether it belongs in the world, by number.</summary>
    readonly Dictionary<int, Pattern> patterns = [];
    Transform? poolRoot, worldRoot;

    public override StaticType StaticType => StaticType.Effects;

    /// <summary>Parent of the waiting effects. Inactive, so that they are inactive too.</summary>
    Transform PoolRoot => poolRoot ??= new SceneObject("pool", Transform) { Active = false }.Transform;

    /// <summary>
    /// Parent of effects in the world. Not below the service itself, whose canvas is scaled with the window. Destroyed together
    /// with its scene, including effects that are still playing.
    /// </summary>
    Transform WorldRoot => worldRoot = worldRoot.AliveOrNull() ?? new SceneObject("Effects in the world").Transform;

    protected override IReadOnlyList<IResource> GetResources() => effects;

    public Transform? Play(int id, Vector3 position, Quaternion rotation)
    {
        if (debug) Log.Info($"Play: [{id}]; position: {position}; rotation: {rotation}");
        if (Show(id, parent: null) is not { } effect) return null;
        if (debug) Log.Info($"Play instantiated: [{effect.Object.Name}]; position: {position}; rotation: {rotation}", effect.Object);
        effect.Position = position;
        if (Turns(id)) effect.Rotation = rotation;
        return effect;
    }

    public void Play(int id, Transform parent, bool setParent)
    {
        if (Show(id, setParent ? parent : null) is not { } effect) return;
        if (setParent) effect.LocalPosition = Vector3.Zero;
        else (effect.Position, effect.Rotation) = (parent.Position, parent.Rotation);
    }

    public void Play(HitType hit, PhysicsMaterial? material, Vector3 point, Vector3 normal)
    {
        if (hit == HitType.None) return;
        if (debug) Log.Info($"Play hit: {hit}; material: {material?.Name ?? "NULL"}; point: {point}; normal: {normal}");
        if ((EffectOf(hit, material) ?? EffectOf(hit, defaultMaterial)) is { } id) Play(id, point, EulerAngles.LookRotation(normal));
        else Log.Error($"Play hit: {hit}; material: {material?.Name ?? "null"}; point: {point}; normal: {normal}");
    }

    public void Play(HitType hit, Hit found) => Play(hit, found.Collider.Surface, found.Point, found.Normal);

    public void PutIntoPool(int id, Transform effect)
    {
        if (!effect.IsAlive()) return;
        if (!pull.TryGetValue(id, out var pool)) pool = pull[id] = new();
        pool.Put(effect);
        effect.SetParent(PoolRoot, stay: false);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Destroy && parameters.Get<Transform>(0) is { } place) Play(parameters.Int(), place, setParent: false);
        if (message == Message.Hit) Play(parameters.Get<HitType>(0), parameters.Get<PhysicsMaterial>(0), parameters.Get<Vector3>(0), parameters.Get<Vector3>(1));
    }

    /// <summary>
    /// Returns the number of the effect for this hit and material. Null if the material has no effects at all, -1 if it only has
    /// some for other types of hits.
    /// </summary>
    int? EffectOf(HitType hit, PhysicsMaterial? material)
    {
        int? id = null;
        foreach (var binder in materialBinders)
            if (binder.material.Name == material?.Name) id = binder.hit == hit ? binder.id : id ?? -1;
        return id;
    }

    /// <summary>Shows a waiting or new effect in its original size and rotation. Enabling it starts it from the beginning.</summary>
    Transform? Show(int id, Transform? parent)
    {
        if ((pull.GetValueOrDefault(id)?.Take() ?? Make(id)) is not { } effect) return null;
        var pattern = PatternOf(id, effect);
        effect.SetParent(parent ?? (pattern.InWorld ? WorldRoot : Container), stay: false);
        effect.LocalScale = pattern.Scale;
        effect.LocalRotation = pattern.Rotation;
        effect.Object.Active = true;
        return effect;
    }

    Transform? Make(int id) => id < 0 ? null : InstantiateResource(id)?.Transform;

    /// <summary>Returns the original size and rotation of an effect. Taken from its first copy, before anything has changed it.</summary>
    Pattern PatternOf(int id, Transform copy)
    {
        if (patterns.TryGetValue(id, out var pattern)) return pattern;
        var inWorld = copy.Object.GetBelow<QuadView>(evenInactive: true) != null || copy.Object.GetBelow<MeshView>(evenInactive: true) != null;
        return patterns[id] = new(copy.LocalScale, copy.LocalRotation, inWorld);
    }

    /// <summary>Whether the effect takes the rotation requested for it.</summary>
    bool Turns(int id)
    {
        foreach (var effect in effects)
            if (effect.ID == id) return effect.rotateEffect;
        return false;
    }

    readonly record struct Pattern(Vector3 Scale, Quaternion Rotation, bool InWorld);
}

/// <summary>Shows visual effects by number. The caller decides how long an effect stays and returns it with <see cref="PutIntoPool"/>.</summary>
public interface IEffects : IStatic, IResourcesContainer
{
    /// <summary>Parent of effects made of UI elements.</summary>
    Transform Container { get; }

    /// <summary>Shows an effect at an object.</summary>
    /// <param name="id">Number of the effect.</param>
    /// <param name="parent">Object at which it appears.</param>
    /// <param name="setParent">Whether it moves along with the object.</param>
    void Play(int id, Transform parent, bool setParent);

    /// <summary>Shows an effect at a point in the world. Returns null if its number is unknown.</summary>
    Transform? Play(int id, Vector3 position, Quaternion rotation);

    /// <summary>Shows the effect for a type of hit on a material, facing along the surface normal.</summary>
    void Play(HitType hit, PhysicsMaterial? material, Vector3 point, Vector3 normal);

    /// <summary>Shows the effect for a type of hit where a raycast hit something.</summary>
    void Play(HitType hit, Hit found);

    /// <summary>Hides an effect and keeps it for reuse.</summary>
    /// <param name="id">Number of the effect.</param>
    /// <param name="effect">The effect, as returned by <see cref="Play(int, Vector3, Quaternion)"/>.</param>
    void PutIntoPool(int id, Transform effect);
}
