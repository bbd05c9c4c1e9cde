namespace Vrex;

/// <summary>Creates waypoints along an arc.</summary>
public class WaypointsCreator : Component
{
    /// <summary>Number of waypoints.</summary>
    public int points = 8;

    /// <summary>Radius of the arc in metres.</summary>
    public float radius = 3.5f;

    /// <summary>Angles of the first and last waypoint in degrees, as lower and upper bound. 0 is along x, -90 along z.</summary>
    public Clamper angles = new(0, 0, -90);

    /// <summary>Index of the first waypoint.</summary>
    public int startIndex;
    public List<Waypoint> waypoints = [];

    /// <summary>Centre of the arc, and parent of the waypoints. By default both are this object.</summary>
    public Transform? center, parent;

    /// <summary>Whether the waypoints are created at all.</summary>
    public bool enableGenerator = true;

    protected override void OnCreated()
    {
        if (!enableGenerator) return;
        if (waypoints.Count != points) MakeAnew();
        for (var i = 0; i < waypoints.Count; i++) Place(waypoints[i], i);
    }

    void MakeAnew()
    {
        foreach (var old in waypoints)
        {
            old.Object.Active = false;
            old.Object.Destroy();
        }
        waypoints = [];
        for (var i = 0; i < points; i++) waypoints.Add(new SceneObject("", parent ?? Transform).Add<Waypoint>());
    }

    void Place(Waypoint point, int number)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angles.GetPercent(number / Math.Max(points - 1f, 1))));
        point.Transform.SiblingIndex = point.Index = number + startIndex;
        point.Object.Name = $"Waypoint ({point.Index})";
        point.Transform.Position = point.Position = (center ?? Transform).Position + new Vector3(cos, 0, -sin) * radius;
    }
}
