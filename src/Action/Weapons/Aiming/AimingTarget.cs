namespace Vrex;

/// <summary>Makes its object a target of the auto-aim.</summary>
public class AimingTarget : MonoBehaviourBase, IAimingTarget
{
    public Action? OnDestroyEvent { get; set; }

    public void Send() => OnDestroyEvent?.Invoke();

    protected override void OnFirstFrame() => AimingTargetsContainer.Current?.AddTarget(this);

    protected override void OnDestroyed()
    {
        AimingTargetsContainer.Current?.RemoveTarget(this);
        Send();
    }
}

/// <summary>List of the auto-aim targets in the scene.</summary>
public class AimingTargetsContainer : StaticBehaviour, IAimer
{
    /// <summary>The list of the current scene; null if there is none.</summary>
    public static IAimer? Current => StaticContainer.Get(StaticType.AutoAimerContainer) as IAimer;

    public override StaticType StaticType => StaticType.AutoAimerContainer;
    public List<IAimingTarget> Targets { get; } = [];

    public void AddTarget(IAimingTarget target) => Targets.Add(target);
    public void RemoveTarget(IAimingTarget target) => Targets.Remove(target);
}

/// <summary>A point that the auto-aim turns the view to.</summary>
public interface IAimingTarget
{
    /// <summary>Called when this stops being a target.</summary>
    Action? OnDestroyEvent { get; set; }
    Transform Transform { get; }

    /// <summary>Calls <see cref="OnDestroyEvent"/>, so that the auto-aim drops this target.</summary>
    void Send();
}

/// <summary>List of the auto-aim targets in the scene.</summary>
public interface IAimer : IStatic
{
    List<IAimingTarget> Targets { get; }

    void AddTarget(IAimingTarget target);
    void RemoveTarget(IAimingTarget target);
}
