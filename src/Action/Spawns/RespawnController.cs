namespace Vrex;

/// <summary>Keeps the spawn points of each team and picks a free one. Between two corners it lays out a grid of points that belong to nobody.</summary>
public class RespawnController : StaticBehaviour, IRespawnController
{
    const int Tries = 100;

    /// <summary>A point of the grid looks for ground this far up and down, and takes what is nearly as high as the first corner.</summary>
    const float Reach = 10, MostUneven = 1;

    /// <summary>It needs a free ball of this radius above it.</summary>
    const float Room = 2, RoomHeight = 2.2f, AboveGround = 0.1f;

    /// <summary>Metres between the points of the grid.</summary>
    public float step = 10;

    /// <summary>Unless they are named, the children "StartCorner", "EndCorner" and "Spawns" of "Root".</summary>
    public Transform? startCorner, endCorner, spawnsRoot;

    readonly Dictionary<int, List<Spawn>> dictionary = [];
    readonly HashSet<int> missed = [];

    public override StaticType StaticType => StaticType.RespawnController;

    public void Register(Spawn spawn)
    {
        if (!dictionary.TryGetValue(spawn.Team, out var spawns)) dictionary[spawn.Team] = spawns = [];
        if (!spawns.Contains(spawn)) spawns.Add(spawn);
    }

    public void UnRegister(Spawn spawn) => dictionary.GetValueOrDefault(spawn.Team)?.Remove(spawn);

    public virtual Transform? GetPoint(int team, float checkDistance)
    {
        if (SpawnsOf(team) is not { } spawns) return null;
        var point = spawns.RandomElement()!.Transform;
        for (var i = 0; i < Tries && !PhysicsWorld.IsFree(point.Position, checkDistance, UnitLayers.Living, triggers: true); i++)
            point = spawns.RandomElement()!.Transform;
        return point;
    }

    public List<Transform>? GetNear(int team, Vector3 position, float radius, int count)
    {
        if (SpawnsOf(team) is not { } spawns) return null;
        List<Transform> near = [];
        foreach (var spawn in spawns)
        {
            if (Vector3.Distance(spawn.Position, position) < radius) near.Add(spawn.Transform);
            if (near.Count >= count) break;
        }
        return near;
    }

    /// <summary>Lays the grid out anew, if there are corners.</summary>
    public void Init()
    {
        startCorner ??= Object.Find("Root/StartCorner")?.Transform;
        endCorner ??= Object.Find("Root/EndCorner")?.Transform;
        if (startCorner == null || endCorner == null || step <= 0) return;
        spawnsRoot ??= (Object.Find("Root/Spawns") ?? new SceneObject("Spawns")).Transform;
        spawnsRoot.SetParent(Transform);
        foreach (var old in spawnsRoot.Object.GetAllBelow<Spawn>()) UnRegister(old);
        foreach (var old in spawnsRoot.Children)
        {
            old.Object.Active = false;
            old.Object.Destroy();
        }
        LayOutGrid(startCorner.Position, endCorner.Position - startCorner.Position);
    }

    protected List<Spawn>? SpawnsOf(int team)
    {
        if (dictionary.GetValueOrDefault(team) is { Count: > 0 } spawns) return spawns;
        if (missed.Add(team)) Log.Error($"Dictionary is not contain {team}", this);
        return null;
    }

    protected override void OnFirstFrame() => Init();

    void LayOutGrid(Vector3 start, Vector3 span)
    {
        for (var i = 0; i <= (int)Math.Abs(span.X / step); i++)
            for (var j = 0; j <= (int)Math.Abs(span.Z / step); j++)
                if (GroundAt(start + new Vector3(i * Math.Sign(span.X), 0, j * Math.Sign(span.Z)) * step) is { } ground)
                    AddSpawn($"Spawn_{i}_{j}", ground + Vector3.UnitY * AboveGround);
    }

    static Vector3? GroundAt(Vector3 place) =>
        PhysicsWorld.Raycast(new(place + Vector3.UnitY * Reach, -Vector3.UnitY), 2 * Reach, out var hit)
        && Math.Abs(hit.Point.Y - place.Y) <= MostUneven
        && PhysicsWorld.IsFree(place + Vector3.UnitY * RoomHeight, Room)
            ? hit.Point
            : null;

    /// <summary>Registered at once, for those who ask on this same first frame.</summary>
    void AddSpawn(string name, Vector3 place)
    {
        var point = new SceneObject(name, spawnsRoot);
        point.Transform.Position = place;
        Register(point.Add<Spawn>(spawn => spawn.Team = Spawn.NoTeam));
    }
}

/// <summary>Knows where units come into the level. For a team without points it answers nothing.</summary>
public interface IRespawnController : IStatic
{
    void Register(Spawn spawn);
    void UnRegister(Spawn spawn);

    /// <summary>A point drawn by chance with no unit within that distance; where all are taken, any.</summary>
    Transform? GetPoint(int team, float checkDistance);

    /// <summary>The first points that lie within the radius, not the nearest.</summary>
    List<Transform>? GetNear(int team, Vector3 position, float radius, int count);
}
