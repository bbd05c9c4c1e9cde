namespace Vrex.CROWD;

/// <summary>The places of a crowd's followers: rings round the leader, each a little further back and with room for more.</summary>
public class Formation(Transform root)
{
    const int FirstRing = 8, MoreInNextRing = 4;
    const float RingSpacing = 1.5f, RoomForLeader = 3;

    readonly HashSet<Transform> points = [];
    readonly Queue<Transform> free = [];
    int ring = 1, leftInRing = FirstRing;

    /// <summary>Places that were left are taken again before the crowd grows outwards.</summary>
    public Transform Take() => free.TryDequeue(out var point) ? point : CreatePoint();

    public void Leave(Transform? point)
    {
        if (point != null && points.Contains(point) && !free.Contains(point)) free.Enqueue(point);
    }

    Transform CreatePoint()
    {
        var point = new SceneObject($"{points.Count}", root).Transform;
        var place = RandomDirection() * RingSpacing * ring - Vector3.UnitZ * (ring - 1) * RingSpacing / 2;
        point.LocalPosition = place * Math.Max(RoomForLeader / place.Length(), 1);
        points.Add(point);
        if (--leftInRing == 0) leftInRing = FirstRing + MoreInNextRing * ring++;
        return point;
    }

    static Vector3 RandomDirection()
    {
        var way = new Vector3(ExtensionMethods.GetRandomF(1, bothSignes: true), 0, ExtensionMethods.GetRandomF(1, bothSignes: true));
        return way == Vector3.Zero ? Vector3.UnitX : Vector3.Normalize(way);
    }
}
