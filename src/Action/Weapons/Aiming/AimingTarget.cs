namespace Vrex;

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
