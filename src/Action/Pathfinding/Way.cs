namespace Vrex;

/// <summary>Path through a scene along waypoints, such as that of a patrol.</summary>
public class Way : Component
{
    /// <summary>What a patrol does at the end of the path.</summary>
    public PatrolMode Mode { get; set; }

    Waypoint[] waypoints = [];

    /// <summary>Waypoints of the path in their order. By default those below the object, or its children if there are none.</summary>
    public Waypoint[] Waypoints
    {
        get
        {
            if (waypoints.Length == 0) FindWaypoints();
            return waypoints;
        }
    }

    /// <summary>Makes these objects the waypoints of the path, numbered in this order.</summary>
    public void SetWaypoints(IEnumerable<Transform> transforms)
    {
        waypoints = [.. transforms.Select(transform => transform.Object.GetOrAdd<Waypoint>())];
        for (var i = 0; i < waypoints.Length; i++) waypoints[i].Index = i;
    }

    /// <summary>Returns the waypoint nearest to a position; null if there are none. Of two equally near ones, returns the first.</summary>
    public Waypoint? GetNear(Vector3 position)
    {
        var (nearest, least) = ((Waypoint?)null, 0f);
        foreach (var point in Waypoints)
        {
            var distance = Vector3.DistanceSquared(point.Position, position);
            if (nearest == null || distance < least) (nearest, least) = (point, distance);
        }
        return nearest;
    }

    /// <summary>Returns the index of the waypoint nearest to a position.</summary>
    public int GetNearIndex(Vector3 position) => GetNear(position)?.Index ?? 0;

    /// <summary>Returns the first waypoint of this type; null if there is none.</summary>
    public Waypoint? GetByType(WaypointType type) => Waypoints.FirstOrDefault(point => point.Type == type);

    public override string ToString() => $"{Object.Name}({Waypoints.Length})";

    void FindWaypoints()
    {
        waypoints = [.. Object.GetAllBelow<Waypoint>()];
        if (waypoints.Length == 0) SetWaypoints(Transform.Children);
        for (var i = 0; i < waypoints.Length; i++)
            if (waypoints[i].Index < 0) waypoints[i].Index = i;
    }
}

/// <summary>What a patrol does at the end of its path.</summary>
public enum PatrolMode { PingPong = 0, Cycle = 1, OneWay = 2, Random = 3 }
