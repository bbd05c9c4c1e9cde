namespace Vrex;

/// <summary>Marks its object as something that the auto-aim is drawn to.</summary>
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

/// <summary>Lists the aiming targets of the scene.</summary>
public class AimingTargetsContainer : StaticBehaviour, IAimer
{
    public static IAimer? Current => StaticContainer.Get(StaticType.AutoAimerContainer) as IAimer;

    public override StaticType StaticType => StaticType.AutoAimerContainer;
    public List<IAimingTarget> Targets { get; } = [];

    public void AddTarget(IAimingTarget target) => Targets.Add(target);
    public void RemoveTarget(IAimingTarget target) => Targets.Remove(target);
}

/// <summary>A point that the view is drawn to while the player aims.</summary>
public interface IAimingTarget
{
    Action? OnDestroyEvent { get; set; }
    Transform Transform { get; }

    /// <summary>Tells those who follow it that it is no target any more.</summary>
    void Send();
}

/// <summary>Knows those points.</summary>
public interface IAimer : IStatic
{
    List<IAimingTarget> Targets { get; }

    void AddTarget(IAimingTarget target);
    void RemoveTarget(IAimingTarget target);
}
