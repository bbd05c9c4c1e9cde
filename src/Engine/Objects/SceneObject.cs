namespace Engine;

/// <summary>An object in the scene: a name, a transform, child objects and the components that give it behaviour.</summary>
public sealed class SceneObject
{
    readonly List<Component> components = [];
    bool active;

    /// <summary>Creates an active object in the scene, below a parent or as a root object. Components added to it start working at once.</summary>
    public SceneObject(string name, Transform? parent = null) : this()
    {
        Name = name;
        Place(parent);
        Active = true;
    }

    SceneObject() => Transform = new Transform(this);

    /// <summary>Creates an inactive object that is not in the scene yet, for building templates.</summary>
    internal static SceneObject Unplaced(string name) => new() { Name = name };

    public string Name { get; set; } = "";

    /// <summary>Free label by which <see cref="Scene.FindAllTagged"/> finds the object.</summary>
    public string Tag { get; set; } = "";

    /// <summary>Number of the object's layer, see <see cref="Layers"/>.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; }
    public IReadOnlyList<Component> Components => components;

    /// <summary>Whether the object itself is switched on. It only works while all its parents are active, too.</summary>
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

    /// <summary>Whether the object and all its parents are active and in the scene.</summary>
    public bool ActiveInScene { get; private set; }

    /// <summary>Whether the object will be destroyed at the end of this frame. Until then it works, but is neither drawn nor hit by the pointer.</summary>
    public bool IsBeingDestroyed { get; internal set; }

    /// <summary>Whether the object or one of its parents will be destroyed at the end of this frame.</summary>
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

    /// <summary>Whether the object is a root object of the scene. False for objects with a parent.</summary>
    internal bool InScene { get; set; }

    /// <summary>Whether the object stays when another scene is loaded.</summary>
    internal bool SurvivesScenes { get; private set; }

    /// <summary>Names from the root object down to this object, separated by slashes, for log lines and look-ups.</summary>
    public string Path => Transform.Parent is { } parent ? $"{parent.Object.Path}/{Name}" : Name;

    /// <summary>Adds a new component. <paramref name="prepare"/> can set its properties before the component starts working.</summary>
    public T Add<T>(Action<T>? prepare = null) where T : Component, new()
    {
        var component = new T();
        prepare?.Invoke(component);
        Add(component);
        return component;
    }

    /// <summary>Adds a component. It starts working at once if the object is active.</summary>
    public void Add(Component component)
    {
        Attach(component);
        if (ActiveInScene) component.SwitchOn();
    }

    /// <summary>Returns the first component of type T on this object, or null. T can be an interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Returns the first component of type T on this object or below it, or null. Parents are searched before their children.</summary>
    public T? GetBelow<T>(bool evenInactive = false) where T : class
    {
        if (!evenInactive && !ActiveInScene) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in Transform.Children)
            if (child.Object.GetBelow<T>(evenInactive) is { } found) return found;
        return null;
    }

    /// <summary>Returns all components of type T on this object and below it, parents before their children.</summary>
    public List<T> GetAllBelow<T>(bool evenInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, evenInactive);
        return found;
    }

    /// <summary>Returns the first component of type T on this object or its nearest parent that has one, or null.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = Transform; at != null; at = at.Parent)
            if (at.Object.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Finds an object below this one by its path ("Panel/Amount"), active or not. An empty path gives this object; null if there is none.</summary>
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

    /// <summary>Returns the first object with this name at any depth below this one, or null.</summary>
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

    /// <summary>Sets the layer of this object and of everything below it.</summary>
    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        foreach (var child in Transform.Children) child.Object.SetLayerBelow(layer);
    }

    /// <summary>Makes the object a root object that stays, with everything below it, when another scene is loaded.</summary>
    public void SurviveScenes()
    {
        Transform.SetParent(null);
        SurvivesScenes = true;
    }

    /// <summary>Lets the object go with the current scene after all. Until then it stays visible, unlike one that is destroyed.</summary>
    public void EndWithScene() => SurvivesScenes = false;

    /// <summary>Destroys the object and everything below it at the end of this frame, or after a delay in seconds of game time.</summary>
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

    /// <summary>Adds a component without starting it.</summary>
    internal void Attach(Component component)
    {
        component.Object = this;
        components.Add(component);
    }

    /// <summary>Puts a newly built object into the scene, below a parent or as a root object. Doesn't activate it.</summary>
    internal void Place(Transform? parent)
    {
        if (parent == null) Scene.AddRoot(this);
        else Transform.SetParent(parent, stay: false);
    }

    /// <summary>Removes a destroyed component from the list of components.</summary>
    internal void Detach(Component component) => components.Remove(component);

    /// <summary>Activates or deactivates the object to match its new parent.</summary>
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

    /// <summary>Destroys the object and everything below it at once instead of at the end of the frame.</summary>
    internal void DestroyNow()
    {
        if (IsDestroyed) return;
        if (ActiveInScene) SwitchOff();
        foreach (var component in components.ToArray()) component.DestroyNow();
        foreach (var child in Transform.Children.ToArray()) child.Object.DestroyNow();
        IsDestroyed = true;
    }

    /// <summary>Moves all components on this object and below it to the end of the update order, so that parents are updated before their children.</summary>
    internal void RenewBelow()
    {
        foreach (var component in components) component.RenewOrder();
        foreach (var child in Transform.Children) child.Object.RenewBelow();
    }

    /// <summary>Highest update order number of the object's components, or 0 if there are none. Components on objects below need higher numbers.</summary>
    internal long HighestOrder => components.Count == 0 ? 0 : components[^1].UpdateOrder;

    void Collect<T>(List<T> found, bool evenInactive) where T : class
    {
        if (!evenInactive && !ActiveInScene) return;
        foreach (var component in components)
            if (component is T wanted && !component.IsDestroyed) found.Add(wanted);
        foreach (var child in Transform.Children) child.Object.Collect(found, evenInactive);
    }
}
