namespace Vrex;

/// <summary>Holds the spawn points of each team and picks a free one. Between two corners it creates a grid of points without a team.</summary>
public class RespawnController : StaticBehaviour, IRespawnController
{
    const int Tries = 100;

    /// <summary>
    /// A grid point looks for ground up to <c>Reach</c> metres above and below. The ground may differ from the height of
    /// the first corner by at most <c>MostUneven</c> metres.
    /// </summary>
    const float Reach = 10, MostUneven = 1;

    /// <summary>Radius in metres of the free sphere that a grid point needs, and height of the centre of that sphere.</summary>
    const float Room = 2, RoomHeight = 2.2f;

    /// <summary>Metres above the ground at which a grid point is placed.</summary>
    const float AboveGround = 0.1f;

    /// <summary>Metres between the points of the grid.</summary>
    public float step = 10;

    /// <summary>Corners of the grid. By default the children "StartCorner" and "EndCorner" of "Root".</summary>
    public Transform? startCorner, endCorner;

    /// <summary>Parent of the grid points. By default the child "Spawns" of "Root".</summary>
    public Transform? spawnsRoot;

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

    /// <summary>Creates the grid anew, if there are corners.</summary>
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

    /// <summary>Returns the spawn points of a team; null if there are none.</summary>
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

    /// <summary>Creates a spawn point without a team. It is registered at once, since others may ask for one in the same frame.</summary>
    void AddSpawn(string name, Vector3 place)
    {
        var point = new SceneObject(name, spawnsRoot);
        point.Transform.Position = place;
        Register(point.Add<Spawn>(spawn => spawn.Team = Spawn.NoTeam));
    }
}

/// <summary>Holds the points at which units enter the level. For a team without points it returns null.</summary>
public interface IRespawnController : IStatic
{
    void Register(Spawn spawn);
    void UnRegister(Spawn spawn);

    /// <summary>Returns a random spawn point, if possible one with no unit within this distance.</summary>
    Transform? GetPoint(int team, float checkDistance);

    /// <summary>Returns the first points within the radius, which are not always the nearest.</summary>
    List<Transform>? GetNear(int team, Vector3 position, float radius, int count);
}
