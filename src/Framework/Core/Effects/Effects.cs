namespace Vrex;

/// <summary>
/// Shows effects by their number, and keeps those handed back for the next time. An effect of widgets is placed in
/// the window's pixels, one of emitters, sprites or meshes in the world's metres.
/// </summary>
public class Effects : ResourcesContainer, IEffects
{
    public List<FXEffect> effects = [];

    /// <summary>Stands in for what is hit without a substance, or with one that no binder names.</summary>
    public PhysicsMaterial defaultMaterial = PhysicsMaterial.Default;
    public List<MaterialBinder> materialBinders = [];

    /// <summary>Logs every effect that is played at a point.</summary>
    public bool debug;

    readonly Dictionary<int, ObjectPool<Transform>> pull = [];
    readonly Dictionary<int, Pattern> patterns = [];
    Transform? poolRoot, worldRoot;

    public override StaticType StaticType => StaticType.Effects;

    /// <summary>Switched off, and so is all that waits below it.</summary>
    Transform PoolRoot => poolRoot ??= new SceneObject("pool", Transform) { Active = false }.Transform;

    /// <summary>Outside the service's canvas, whose scale follows the window. It goes with its scene, and so does what still plays there.</summary>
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

    /// <summary>Of the last binder that fits; -1 if the material has binders only for other hits, and nothing if it has none.</summary>
    int? EffectOf(HitType hit, PhysicsMaterial? material)
    {
        int? id = null;
        foreach (var binder in materialBinders)
            if (binder.material.Name == material?.Name) id = binder.hit == hit ? binder.id : id ?? -1;
        return id;
    }

    /// <summary>One that was handed back, which begins anew since it is switched on again, or else a new one: both as their template is.</summary>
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

    /// <summary>Taken from the first copy, before anybody has changed it.</summary>
    Pattern PatternOf(int id, Transform copy)
    {
        if (patterns.TryGetValue(id, out var pattern)) return pattern;
        var inWorld = copy.Object.GetBelow<QuadView>(evenInactive: true) != null || copy.Object.GetBelow<MeshView>(evenInactive: true) != null;
        return patterns[id] = new(copy.LocalScale, copy.LocalRotation, inWorld);
    }

    bool Turns(int id)
    {
        foreach (var effect in effects)
            if (effect.ID == id) return effect.rotateEffect;
        return false;
    }

    readonly record struct Pattern(Vector3 Scale, Quaternion Rotation, bool InWorld);
}

/// <summary>Shows effects by their number. Whoever shows one decides how long it stays, and hands it back.</summary>
public interface IEffects : IStatic, IResourcesContainer
{
    Transform Container { get; }
    void Play(int id, Transform parent, bool setParent);
    Transform? Play(int id, Vector3 position, Quaternion rotation);

    /// <summary>The effect that is bound to this hit on this substance, looking along the normal.</summary>
    void Play(HitType hit, PhysicsMaterial? material, Vector3 point, Vector3 normal);
    void Play(HitType hit, Hit found);

    /// <param name="effect">What <see cref="Play(int, Vector3, Quaternion)"/> gave.</param>
    void PutIntoPool(int id, Transform effect);
}
