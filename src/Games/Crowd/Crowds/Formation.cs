namespace Vrex.CROWD;

/// <summary>The places of a crowd's followers, in rings around the leader. Each ring is wider than the last and lies a little further back.</summary>
/// <param name="firstRing">Number of places in the first ring.</param>
/// <param name="spacing">Metres between two rings.</param>
public class Formation(Transform root, int firstRing, float spacing)
{
    const int MoreInNextRing = 4;
    const float RoomForLeader = 3;

    readonly HashSet<Transform> points = [];
    readonly Queue<Transform> free = [];
    int ring = 1, madeInRing;

    /// <summary>The place that the next follower will get. Places that became free are used before new ones are added.</summary>
    public Transform Next
    {
        get
        {
            if (free.Count == 0) free.Enqueue(CreatePoint());
            return free.Peek();
        }
    }

    /// <summary>Assigns the next place to a follower.</summary>
    public Transform Take() => free.TryDequeue(out var point) ? point : CreatePoint();

    /// <summary>Frees a follower's place.</summary>
    public void Leave(Transform? point)
    {
        if (point != null && points.Contains(point) && !free.Contains(point)) free.Enqueue(point);
    }

    Transform CreatePoint()
    {
        var point = new SceneObject($"{points.Count}", root).Transform;
        var place = RandomDirection() * spacing * ring - Vector3.UnitZ * (ring - 1) * spacing / 2;
        point.LocalPosition = place * Math.Max(RoomForLeader / place.Length(), 1);
        points.Add(point);
        if (++madeInRing == firstRing + MoreInNextRing * (ring - 1)) (ring, madeInRing) = (ring + 1, 0);
        return point;
    }

    static Vector3 RandomDirection()
    {
        var way = new Vector3(ExtensionMethods.GetRandomF(1, bothSignes: true), 0, ExtensionMethods.GetRandomF(1, bothSignes: true));
        return way == Vector3.Zero ? Vector3.UnitX : Vector3.Normalize(way);
    }
}
