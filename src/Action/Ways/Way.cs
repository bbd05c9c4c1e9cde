namespace Vrex;

/// <summary>A path through a scene, from point to point.</summary>
public class Way : Component
{
    Waypoint[]? waypoints;

    /// <summary>The points below this object in their order or, where none were set out, its children.</summary>
    public Waypoint[] Waypoints => waypoints ??= Object.GetAllBelow<Waypoint>() is { Count: > 0 } found ? [.. found] : Children();

    Waypoint[] Children()
    {
        var points = new Waypoint[Transform.Children.Count];
        for (var i = 0; i < points.Length; i++)
        {
            points[i] = Transform.Children[i].Object.GetOrAdd<Waypoint>();
            points[i].index = i;
        }
        return points;
    }
}
