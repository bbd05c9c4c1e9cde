namespace Engine;

/// <summary>
/// One job of a scene object. What it does over time stands in the steps that it overrides;
/// they come in the order in which they are declared here.
/// </summary>
public abstract class Component
{
    internal static readonly Action<Component>
        FirstFrameStep = static component => component.OnFirstFrame(),
        PhysicsStep = static component => component.OnPhysics(),
        FrameStep = static component => component.OnFrame(),
        ClosingStep = static component => component.OnClosing();

    static long lastOrder;

    readonly List<Routine> routines = [];
    bool created, enabled = true;

    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;

    /// <summary>Switched off, a component gets no steps and draws nothing; its object goes on without it.</summary>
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

    /// <summary>True from the enabling step to the disabling one.</summary>
    public bool IsOn { get; private set; }

    internal bool IsDestroyed { get; private set; }
    internal bool HadFirstFrame { get; set; }

    /// <summary>Younger components have higher numbers; steps go by them.</summary>
    internal long Order { get; private set; } = ++lastOrder;

    /// <summary>In which step lists this component stands, so that none takes it twice.</summary>
    internal int StepFlags { get; set; }

    /// <summary>Once, inside the call that creates the object, or when that is first switched on.</summary>
    protected virtual void OnCreated() { }
    protected virtual void OnEnabled() { }

    /// <summary>Once, before the first frame step, when everything made together with this component exists.</summary>
    protected virtual void OnFirstFrame() { }
    protected virtual void OnPhysics() { }
    protected virtual void OnFrame() { }
    protected virtual void OnFocus(bool focused) { }
    protected virtual void OnPause(bool paused) { }

    /// <summary>The program ends; nothing has been destroyed yet.</summary>
    protected virtual void OnClosing() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Runs the routine at once up to its first wait. It ends when the object is switched off.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Begin(steps, lasting: false);

    public void StopRoutines()
    {
        while (routines.Count > 0) routines[^1].Stop();
    }

    /// <summary>Calls the action again and again for as long as this component lives, whether its object is on or not.</summary>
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

    /// <summary>Calls the action once after that many seconds, unless this component goes before.</summary>
    public Routine After(float seconds, Action action)
    {
        return Begin(Once(), lasting: true);

        IEnumerator<Wait> Once()
        {
            yield return Wait.Seconds(seconds);
            action();
        }
    }

    /// <summary>Removes this component, not its object, at the end of the frame.</summary>
    public void Destroy() => Scene.DestroyAtFrameEnd(this);

    public override string ToString() => $"{GetType().Name} on {Object?.Path}";

    Routine Begin(IEnumerator<Wait> steps, bool lasting)
    {
        var routine = new Routine(steps, this, lasting);
        routines.Add(routine);
        routine.Begin();
        return routine;
    }

    internal void TellFocus(bool focused) => Run(component => component.OnFocus(focused));
    internal void TellPause(bool paused) => Run(component => component.OnPause(paused));

    internal void Forget(Routine routine) => routines.Remove(routine);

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

    internal void SwitchOff(bool routinesEnd)
    {
        if (routinesEnd)
            for (var i = routines.Count - 1; i >= 0; i--)
                if (i < routines.Count && !routines[i].Lasting) routines[i].Stop();
        if (!IsOn) return;
        IsOn = false;
        Run(static component => component.OnDisabled());
    }

    internal void DestroyNow()
    {
        if (IsDestroyed) return;
        SwitchOff(routinesEnd: true);
        StopRoutines();
        if (created) Run(static component => component.OnDestroyed());
        IsDestroyed = true;
    }

    /// <summary>A component that moved below a younger parent counts as younger than that.</summary>
    internal void RenewOrder() => Order = ++lastOrder;

    /// <summary>An error ends the step, not the frame.</summary>
    internal void Run(Action<Component> step)
    {
        try { step(this); }
        catch (Exception error) { Log.Error(error, this); }
    }
}
