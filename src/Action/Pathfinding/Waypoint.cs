namespace Vrex;

/// <summary>A point of a <see cref="Way"/>.</summary>
public class Waypoint : Component
{
    /// <summary>Its place in the order of the way. Without one the way numbers it.</summary>
    public int Index { get; set; } = -1;

    /// <summary>What happens there.</summary>
    public WaypointType Type { get; set; }

    /// <summary>Whoever is this near has arrived.</summary>
    public float Radius { get; set; } = 5;

    /// <summary>Where it was created; it does not follow its object.</summary>
    public Vector3 Position { get; set; }

    protected override void OnCreated() => Position = Transform.Position;
}

/// <summary>What a unit does at a waypoint.</summary>
public enum WaypointType { None = 0, Finish = 1, Start = 2, Stop = 3 }
