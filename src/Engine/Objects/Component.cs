namespace Engine;

/// <summary>
/// Base class of everything that gives a scene object its behaviour. Subclasses override
/// the On... methods, which are declared here in the order in which they are called.
/// </summary>
public abstract class Component
{
    /// <summary>The On... methods as delegates for <see cref="Run"/>.</summary>
    internal static readonly Action<Component>
        FirstFrameStep = static component => component.OnFirstFrame(),
        PhysicsStep = static component => component.OnPhysics(),
        FrameStep = static component => component.OnFrame(),
        DrawingStep = static component => component.OnBeforeDrawing(),
        ClosingStep = static component => component.OnClosing();

    static long lastOrder;

    readonly List<Routine> routines = [];
    bool created, enabled = true;

    /// <summary>The scene object to which the component belongs.</summary>
    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;

    /// <summary>Whether the component is switched on. A disabled component is not updated and draws nothing, but its routines go on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (Object is not { ActiveInScene: true }) return;
            if (value) SwitchOn();
            else SwitchOff(routinesEnd: false);
        }
    }

    /// <summary>Whether the component is working: enabled, and on an object that is active in the scene.</summary>
    public bool IsOn { get; private set; }

    internal bool IsDestroyed { get; private set; }

    /// <summary>Whether <see cref="OnFirstFrame"/> has been called.</summary>
    internal bool HadFirstFrame { get; set; }

    /// <summary>Position in the update order: components with lower numbers are updated first. Later ones get higher numbers.</summary>
    internal long UpdateOrder { get; private set; } = ++lastOrder;

    /// <summary>One bit for each update list that contains the component. Prevents double entries.</summary>
    internal int StepFlags { get; set; }

    /// <summary>
    /// Called once, when the component's object is first active in the scene, even if the component is disabled. The objects below it are not
    /// active yet: searches find them only with <c>evenInactive</c>.
    /// </summary>
    protected virtual void OnCreated() { }

    /// <summary>Called each time the component starts working, because it was enabled or its object became active.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Called once, before the first <see cref="OnFrame"/>, when everything created together with the component exists.</summary>
    protected virtual void OnFirstFrame() { }

    /// <summary>Called at every physics step, that is every 0.02 seconds of game time.</summary>
    protected virtual void OnPhysics() { }

    /// <summary>Called once per frame.</summary>
    protected virtual void OnFrame() { }

    /// <summary>
    /// Called once per frame after everything has moved, the cameras too. For widgets that float over the world: a place found earlier
    /// can be one frame old.
    /// </summary>
    protected virtual void OnBeforeDrawing() { }

    /// <summary>
    /// Called when the game gains or loses the focus. An ad takes it, too. If the player turns to another window during the ad, the loss
    /// is reported again.
    /// </summary>
    protected virtual void OnFocus(bool focused) { }

    /// <summary>Called when the window is minimised or restored.</summary>
    protected virtual void OnPause(bool paused) { }

    /// <summary>Called when the program ends, before anything is destroyed.</summary>
    protected virtual void OnClosing() { }

    /// <summary>Called each time the component stops working, because it was disabled or its object became inactive or was destroyed.</summary>
    protected virtual void OnDisabled() { }

    /// <summary>Called once, when the component is destroyed, provided that <see cref="OnCreated"/> was called.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Returns the first component of type T on the same object, or null. T can be an interface.</summary>
    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Starts a routine and runs it up to its first wait. The routine ends when the object becomes inactive.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Begin(steps, lasting: false);

    /// <summary>Stops all routines of the component, including those of <see cref="Repeat"/> and <see cref="After"/>.</summary>
    public void StopRoutines()
    {
        while (routines.Count > 0) routines[^1].Stop();
    }

    /// <summary>Calls an action repeatedly, also while the object is inactive, until the component is destroyed or the returned routine is stopped.</summary>
    /// <param name="interval">Seconds of game time between two calls.</param>
    /// <param name="first">Seconds of game time before the first call.</param>
    public Routine Repeat(float interval, Action action, float first = 0)
    {
        return Begin(Ticks(), lasting: true);

        IEnumerator<Wait> Ticks()
        {
            yield return Wait.Seconds(first);
            while (true)
            {
                action();
                yield return Wait.Seconds(interval);
            }
        }
    }

    /// <summary>Calls an action once after a delay in seconds of game time, unless the component is destroyed earlier.</summary>
    public Routine After(float seconds, Action action)
    {
        return Begin(Once(), lasting: true);

        IEnumerator<Wait> Once()
        {
            yield return Wait.Seconds(seconds);
            action();
        }
    }

    /// <summary>Destroys the component at the end of the frame. Its object stays.</summary>
    public void Destroy() => Scene.DestroyAtFrameEnd(this);

    public override string ToString() => $"{GetType().Name} on {Object?.Path}";

    Routine Begin(IEnumerator<Wait> steps, bool lasting)
    {
        var routine = new Routine(steps, this, lasting);
        routines.Add(routine);
        routine.Begin();
        return routine;
    }

    /// <summary>Tells the component that the window has gained or lost the focus.</summary>
    internal void TellFocus(bool focused) => Run(component => component.OnFocus(focused));

    /// <summary>Tells the component that the window was minimised or restored.</summary>
    internal void TellPause(bool paused) => Run(component => component.OnPause(paused));

    /// <summary>Removes a routine that has ended from the component's list.</summary>
    internal void Forget(Routine routine) => routines.Remove(routine);

    /// <summary>Starts the component's work, if it is enabled and its object is active.</summary>
    internal void SwitchOn()
    {
        if (!created)
        {
            created = true;
            Run(static component => component.OnCreated());
        }
        if (!enabled || IsOn || IsDestroyed || !Object.ActiveInScene) return;
        IsOn = true;
        UpdateLoop.Register(this);
        Run(static component => component.OnEnabled());
    }

    /// <summary>Ends the component's work, if it is working.</summary>
    /// <param name="routinesEnd">Whether routines from <see cref="StartRoutine"/> are stopped, too.</param>
    internal void SwitchOff(bool routinesEnd)
    {
        if (routinesEnd)
            for (var i = routines.Count - 1; i >= 0; i--)
                if (i < routines.Count && !routines[i].Lasting) routines[i].Stop();
        if (!IsOn) return;
        IsOn = false;
        Run(static component => component.OnDisabled());
    }

    /// <summary>Destroys the component at once instead of at the end of the frame.</summary>
    internal void DestroyNow()
    {
        if (IsDestroyed) return;
        SwitchOff(routinesEnd: true);
        StopRoutines();
        if (created) Run(static component => component.OnDestroyed());
        IsDestroyed = true;
    }

    /// <summary>Moves the component to the end of the update order. Needed when its object moves below a parent created later.</summary>
    internal void RenewOrder() => UpdateOrder = ++lastOrder;

    /// <summary>Calls one of the component's On... methods. An exception is logged and doesn't stop the frame.</summary>
    internal void Run(Action<Component> step)
    {
        try { step(this); }
        catch (Exception error) { Log.Error(error, this); }
    }
}
