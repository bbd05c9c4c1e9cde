namespace Vrex.CROWD;

/// <summary>The places of a crowd's followers: rings round the leader, each a little further back and with room for more.</summary>
/// <param name="firstRing">How many it holds.</param>
/// <param name="spacing">Metres between two rings.</param>
public class Formation(Transform root, int firstRing, float spacing)
{
    const int MoreInNextRing = 4;
    const float RoomForLeader = 3;

    readonly HashSet<Transform> points = [];
    readonly Queue<Transform> free = [];
    int ring = 1, madeInRing;

    /// <summary>Places that were left are taken again before the crowd grows outwards.</summary>
    public Transform Next
    {
        get
        {
            if (free.Count == 0) free.Enqueue(CreatePoint());
            return free.Peek();
        }
    }

    public Transform Take() => free.TryDequeue(out var point) ? point : CreatePoint();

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
