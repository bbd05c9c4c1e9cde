namespace Vrex;

/// <summary>Shows effects by their number, and keeps those handed back for the next time.</summary>
public class Effects : ResourcesContainer, IEffects
{
    public List<FXEffect> effects = [];

    readonly Dictionary<int, Reserve<Transform>> pull = [];
    Transform? poolRoot;

    public override StaticType StaticType => StaticType.Effects;

    /// <summary>Switched off, and so is all that waits below it.</summary>
    Transform PoolRoot => poolRoot ??= new SceneObject("pool", Transform) { Active = false }.Transform;

    protected override IReadOnlyList<IResource> GetResources() => effects;

    public Transform? Play(int id, Vector3 position, Quaternion rotation)
    {
        if (id < 0) return null;
        if (TakeFromPool(id) is not { } effect) return InstantiateResource(id, position, Turned(id, rotation))?.Transform;
        effect.Position = position;
        if (Turned(id, rotation) is { } turned) effect.Rotation = turned;
        return effect;
    }

    public void Play(int id, Transform parent, bool setParent)
    {
        if (id < 0) return;
        if (!setParent) InstantiateResource(id, parent.Position, parent.Rotation);
        else InstantiateResource(id)?.Transform.SetParentEmpty(parent);
    }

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
    }

    /// <summary>It begins anew, since it is switched on again.</summary>
    Transform? TakeFromPool(int id)
    {
        var effect = pull.GetValueOrDefault(id)?.Take();
        effect?.SetParent(Container, stay: false);
        if (effect != null) (effect.Object.Active, effect.LocalScale) = (true, Vector3.One);
        return effect;
    }

    Quaternion? Turned(int id, Quaternion rotation) => effects.Exists(effect => effect.id == id && effect.rotateEffect) ? rotation : null;
}
