namespace Engine;

/// <summary>A thing in the scene: a name, a place, children, and the components that make it do something.</summary>
public sealed class SceneObject
{
    readonly List<Component> components = [];
    bool active;

    /// <summary>An object made by code is switched on at once, so that components added to it start at once.</summary>
    public SceneObject(string name, Transform? parent = null) : this()
    {
        Name = name;
        Place(parent);
        Active = true;
    }

    SceneObject() => Transform = new Transform(this);

    /// <summary>An object that is still being built: outside the scene and switched off.</summary>
    internal static SceneObject Unplaced(string name) => new() { Name = name };

    public string Name { get; set; } = "";
    public string Tag { get; set; } = "";

    /// <summary>One of the <see cref="Layers"/>, by its number.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; }
    public IReadOnlyList<Component> Components => components;

    /// <summary>This object's own switch. It shows and works only while all its parents are on too.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            if (value && (Transform.Parent?.Object.ActiveInScene ?? InScene)) SwitchOn();
            if (!value && ActiveInScene) SwitchOff();
        }
    }

    public bool ActiveInScene { get; private set; }

    /// <summary>Marked to go at the end of this frame: it still works, but is neither drawn nor hit.</summary>
    public bool IsBeingDestroyed { get; internal set; }

    /// <summary>It is going, or one of its parents is.</summary>
    internal bool IsBeingDestroyedInScene
    {
        get
        {
            for (var at = Transform; at != null; at = at.Parent)
                if (at.Object.IsBeingDestroyed) return true;
            return false;
        }
    }

    internal bool IsDestroyed { get; private set; }
    internal bool InScene { get; set; }
    internal bool SurvivesScenes { get; private set; }

    /// <summary>Names from the top of the scene down to this object, for log lines and look-ups.</summary>
    public string Path => Transform.Parent is { } parent ? $"{parent.Object.Path}/{Name}" : Name;

    /// <summary>The component joins with its fields as <paramref name="prepare"/> leaves them.</summary>
    public T Add<T>(Action<T>? prepare = null) where T : Component, new()
    {
        var component = new T();
        prepare?.Invoke(component);
        Add(component);
        return component;
    }

    public void Add(Component component)
    {
        Attach(component);
        if (ActiveInScene) component.SwitchOn();
    }

    /// <summary>The first component that is a T, which may be an interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first T on this object or below it, parents before children.</summary>
    public T? GetBelow<T>(bool evenInactive = false) where T : class
    {
        if (!evenInactive && !ActiveInScene) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in Transform.Children)
            if (child.Object.GetBelow<T>(evenInactive) is { } found) return found;
        return null;
    }

    public List<T> GetAllBelow<T>(bool evenInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, evenInactive);
        return found;
    }

    /// <summary>The first T on this object or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = Transform; at != null; at = at.Parent)
            if (at.Object.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>An object below this one by its path ("Panel/Amount"), whether it is on or not. An empty path is this object.</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            at = at.Transform.Children.FirstOrDefault(child => child.Object.Name == name && !child.Object.IsBeingDestroyed)?.Object;
            if (at == null) return null;
        }
        return at;
    }

    /// <summary>The first object of that name at any depth below this one.</summary>
    public SceneObject? FindByName(string name, bool evenInactive = true)
    {
        foreach (var child in Transform.Children)
        {
            if (!evenInactive && !child.Object.ActiveInScene) continue;
            if (child.Object.Name == name) return child.Object;
            if (child.Object.FindByName(name, evenInactive) is { } found) return found;
        }
        return null;
    }

    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        foreach (var child in Transform.Children) child.Object.SetLayerBelow(layer);
    }

    /// <summary>Keeps this object, with all below it, when another scene is loaded.</summary>
    public void SurviveScenes()
    {
        Transform.SetParent(null);
        SurvivesScenes = true;
    }

    /// <summary>Goes at the end of this frame, or of the one in which that many seconds are over.</summary>
    public void Destroy(float after = 0)
    {
        if (after > 0) RoutineScheduler.Start(DestroyLater(after));
        else Scene.DestroyAtFrameEnd(this);
    }

    public override string ToString() => Path;

    IEnumerator<Wait> DestroyLater(float after)
    {
        yield return Wait.Seconds(after);
        Scene.DestroyAtFrameEnd(this);
    }

    internal void Attach(Component component)
    {
        component.Object = this;
        components.Add(component);
    }

    /// <summary>Joins the scene below the parent, or at its top, still switched off.</summary>
    internal void Place(Transform? parent)
    {
        if (parent == null) Scene.AddRoot(this);
        else Transform.SetParent(parent, stay: false);
    }

    internal void Detach(Component component) => components.Remove(component);

    /// <summary>After a change of parent: on or off as the new place demands.</summary>
    internal void UpdateActiveInScene()
    {
        var shouldBeOn = active && (Transform.Parent?.Object.ActiveInScene ?? InScene);
        if (shouldBeOn && !ActiveInScene) SwitchOn();
        else if (!shouldBeOn && ActiveInScene) SwitchOff();
    }

    void SwitchOn()
    {
        ActiveInScene = true;
        for (var i = 0; i < components.Count && ActiveInScene; i++) components[i].SwitchOn();
        for (var i = 0; i < Transform.Children.Count && ActiveInScene; i++)
            if (Transform.Children[i].Object is { active: true, ActiveInScene: false } child) child.SwitchOn();
    }

    void SwitchOff()
    {
        ActiveInScene = false;
        for (var i = 0; i < components.Count && !ActiveInScene; i++) components[i].SwitchOff(routinesEnd: true);
        for (var i = 0; i < Transform.Children.Count && !ActiveInScene; i++)
            if (Transform.Children[i].Object is { ActiveInScene: true } child) child.SwitchOff();
    }

    internal void DestroyNow()
    {
        if (IsDestroyed) return;
        if (ActiveInScene) SwitchOff();
        foreach (var component in components.ToArray()) component.DestroyNow();
        foreach (var child in Transform.Children.ToArray()) child.Object.DestroyNow();
        IsDestroyed = true;
    }

    /// <summary>Keeps the rule that parents step before their children.</summary>
    internal void RenewBelow()
    {
        foreach (var component in components) component.RenewOrder();
        foreach (var child in Transform.Children) child.Object.RenewBelow();
    }

    internal long HighestOrder => components.Count == 0 ? 0 : components[^1].Order;

    void Collect<T>(List<T> found, bool evenInactive) where T : class
    {
        if (!evenInactive && !ActiveInScene) return;
        foreach (var component in components)
            if (component is T wanted && !component.IsDestroyed) found.Add(wanted);
        foreach (var child in Transform.Children) child.Object.Collect(found, evenInactive);
    }
}
