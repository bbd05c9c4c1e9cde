namespace Vrex;

/// <summary>Prop with hit points. When none are left, its wreck takes its place. It can be restored.</summary>
public class CrashableObject : SenderBehaviour, ICrashable, ICollider
{
    const string ExploderTag = "Exploder";
    const int NoId = -1;

    /// <summary>First id for props that have none. Far above the ids that a level sets by hand.</summary>
    const int FirstGivenId = 1_000_000;

    /// <summary>Force with which the pieces of a fractured prop fly apart, for each point of damage.</summary>
    const float Force = 10;

    static int nextId = FirstGivenId;

    /// <summary>The wreck: children that are inactive while the prop is whole.</summary>
    public SceneObject?[] crashModels = [];

    /// <summary>Settings that hold the prop's <c>HP</c>. By default those on its own object.</summary>
    public SettingsContainer? settings;

    /// <summary>Seconds until the wreck disappears; 0 if it stays.</summary>
    public float disableCrashModelDelay;

    /// <summary>Objects that are hidden while the prop is broken. By default the prop itself.</summary>
    public SceneObject[] disableGameObjects = [];

    readonly List<(Transform Piece, Transform? Parent, Vector3 Place, Quaternion Turn, Vector3 Scale)> authored = [];
    Collider[] colliders = [];
    Routine? clearing;
    bool crashed;

    static CrashableObject() => Game.Resetting += () => nextId = FirstGivenId;

    /// <summary>
    /// Id of the prop. A prop without one gets the next free id when it is created, in the order of the scene. Whoever then
    /// sets -1 before the first frame keeps the prop out of all registries, so that nothing can hit it.
    /// </summary>
    public int Id { get; set; } = NoId;

    public string Name => Object.Name;
    public ITeam? TeamController => null;

    public float HP => HitPoints?.max ?? 0;

    public override string Description
    {
        get => Object.Name;
        set => Object.Name = value;
    }

    Clamper? HitPoints => (settings ??= Get<SettingsContainer>())?.GetSetting(SettingName.HP);

    public void Process(int performerId, Collider? collider, Settings parameters, Vector3 point, int team) =>
        GetDamage(performerId, parameters.ValueOf(SettingName.Damage), point);

    /// <summary>Takes hit points from the prop, and breaks it when none are left.</summary>
    /// <returns>Whether this damage broke the prop.</returns>
    public bool GetDamage(int performerId, float damage, Vector3 point)
    {
        if (HitPoints is not { current: > 0 } hitPoints) return false;
        Get<IShatter>()?.Shatter(point);
        Get<IFractured>()?.Explode(point, damage * Force);
        Get<IDestructible>()?.ApplyDamage((int)damage);
        hitPoints.current -= damage;
        if (hitPoints.current > 0) return false;
        Death();
        return true;
    }

    /// <summary>Breaks the prop: shows its wreck and plays the effects.</summary>
    public void Death()
    {
        if (crashed) return;
        crashed = true;
        var isSeen = Object.GetBelow<MeshView>()?.IsSeen == true;
        if (Object.Tag == ExploderTag) (ExtensionsBase.Instance(StaticType.Exploder) as IExploder)?.ExplodeObjects([Object]);
        foreach (var piece in Pieces()) Release(piece);
        if (isSeen) PlayEffects();
        Show(false);
        Event(Message.Destroy, DestroyType.CrashableObject);
        if (disableCrashModelDelay > 0) clearing = After(disableCrashModelDelay, HideWreck);
    }

    /// <summary>Puts the prop back as it was before it broke.</summary>
    public void Restore()
    {
        if (!crashed) return;
        crashed = false;
        HitPoints?.Refresh();
        clearing?.Stop();
        HideWreck();
        foreach (var (piece, parent, place, turn, scale) in authored.Where(pose => pose.Piece.IsAlive()))
        {
            piece.SetParent(parent, stay: false);
            piece.LocalPosition = place;
            piece.LocalRotation = turn;
            piece.LocalScale = scale;
        }
        authored.Clear();
        Show(true);
    }

    protected override void OnCreated()
    {
        if (Id == NoId) Id = nextId++;
    }

    protected override void OnFirstFrame()
    {
        if (Get<IDamageableObject>() is { } damageable) AddSubscriber(damageable);
        if (Id == NoId) return;
        colliders = [.. Object.GetAllBelow<Collider>()];
        ActionServices.CrashableContainer?.AddCrashableObject(this);
        ActionServices.CollidersContainer?.AddCollidable(colliders, this);
    }

    protected override void OnDestroyed()
    {
        ActionServices.CrashableContainer?.RemoveCrashableObject(this);
        ActionServices.CollidersContainer?.RemoveCollidable(colliders);
        if (!crashed) return;
        foreach (var piece in crashModels) piece.AliveOrNull()?.Destroy();
    }

    IEnumerable<SceneObject> Pieces()
    {
        foreach (var piece in crashModels)
            if (piece.IsAlive()) yield return piece;
            else Log.Error($"'{Name}' contains null crash model!", this);
    }

    void Release(SceneObject piece)
    {
        Remember(piece.Transform);
        piece.Transform.SetParent(null);
        piece.Active = true;
    }

    /// <summary>Saves the place of a piece and of everything below it, since the parts of a wreck may have bodies of their own.</summary>
    void Remember(Transform piece)
    {
        authored.Add((piece, piece.Parent, piece.LocalPosition, piece.LocalRotation, piece.LocalScale));
        foreach (var part in piece.Children) Remember(part);
    }

    void HideWreck()
    {
        foreach (var piece in Pieces()) piece.Active = false;
    }

    void PlayEffects()
    {
        foreach (var effects in Object.Components.OfType<IEffectSettings>()) effects.Play(EffectTarget.Destroy, Transform.Position, Transform.Rotation);
        Get<ISoundSettings>()?.Play(EffectTarget.Destroy);
    }

    /// <summary>Shows or hides the prop itself. A prop that the exploder breaks apart is left to the exploder.</summary>
    void Show(bool whole)
    {
        if (disableGameObjects.Length == 0 && Object.Tag != ExploderTag) Object.Active = whole;
        foreach (var part in disableGameObjects) part.AliveOrNull()?.Active = whole;
    }
}

/// <summary>Prop that can break and be restored.</summary>
public interface ICrashable : ISender
{
    /// <summary>Id of the prop, unique in its level; -1 for a prop that must not be registered.</summary>
    int Id { get; set; }
    string Name { get; }

    /// <summary>Hit points of the whole prop, not those that are left.</summary>
    float HP { get; }

    /// <summary>Takes hit points from the prop, and returns whether that broke it.</summary>
    bool GetDamage(int performerId, float damage, Vector3 point);

    /// <summary>Breaks the prop.</summary>
    void Death();

    /// <summary>Puts the prop back as it was before it broke.</summary>
    void Restore();
}

/// <summary>Kind of component that announces <see cref="Message.Destroy"/>.</summary>
public enum DestroyType { None = 0, CrashableObject = 1, HPSystem = 2, Animator = 3 }

/// <summary>Component that lets a prop fall to pieces.</summary>
public interface IShatter
{
    /// <summary>Lets the prop fall to pieces from this point.</summary>
    void Shatter(Vector3 point);
}

/// <summary>Component that shows the damage of a prop.</summary>
public interface IDestructible
{
    /// <summary>Called with the hit points that a hit has taken.</summary>
    void ApplyDamage(int damage);
}

/// <summary>Service that breaks objects apart.</summary>
public interface IExploder : IStatic
{
    /// <summary>Breaks these objects apart.</summary>
    void ExplodeObjects(params SceneObject[] objects);
}
