namespace Vrex;

/// <summary>A point of a <see cref="Way"/>.</summary>
public class Waypoint : Component
{
    /// <summary>Its place in the order of the way.</summary>
    public int index = -1;

    /// <summary>What happens there.</summary>
    public WaypointType type;
}

/// <summary>What a unit does at a waypoint.</summary>
public enum WaypointType { None = 0, Finish = 1, Start = 2, Stop = 3 }
