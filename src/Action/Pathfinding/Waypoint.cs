namespace Vrex;

/// <summary>Point of a <see cref="Way"/>.</summary>
public class Waypoint : Component
{
    /// <summary>Place in the order of the path. If -1, the path numbers the waypoint.</summary>
    public int Index { get; set; } = -1;

    /// <summary>What a unit does at the waypoint.</summary>
    public WaypointType Type { get; set; }

    /// <summary>Metres within which a unit has reached the waypoint.</summary>
    public float Radius { get; set; } = 5;

    /// <summary>Place where the waypoint was created, in world space. It doesn't follow its object.</summary>
    public Vector3 Position { get; set; }

    protected override void OnCreated() => Position = Transform.Position;
}

/// <summary>What a unit does at a waypoint.</summary>
public enum WaypointType { None = 0, Finish = 1, Start = 2, Stop = 3 }
