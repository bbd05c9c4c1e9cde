namespace Vrex.TRAFFIC;

/// <summary>
/// Builds a road from blocks, each placed at the "end_point" of the one before. The player's route connects the points
/// below "MainWay" in each block.
/// </summary>
public class BlockGenerator : Component
{
    /// <summary>Templates for the blocks between the first and the last. Chosen at random.</summary>
    public Template[] blocks = [];
    public Template startBlock = null!, endBlock = null!;

    /// <summary>Range for the number of blocks between the first and the last. Fractions are rounded up.</summary>
    public Clamper count = new(0, 0, 0);

    /// <summary>Seed for all random choices. The same seed always gives the same road.</summary>
    public int seed;

    /// <summary>Parent of the blocks. If null, this object.</summary>
    public Transform? parent;

    /// <summary>The player's route, filled by <see cref="Recalculate"/>.</summary>
    public Way mainWay = null!;

    readonly List<SceneObject> instantiated = [];

    public IReadOnlyList<SceneObject> Instantiated => instantiated;

    /// <summary>Removes the old blocks and builds a new road.</summary>
    public void Construct()
    {
        foreach (var old in instantiated)
        {
            old.Transform.SetParent(null);
            old.Destroy();
        }
        instantiated.Clear();
        var random = new Random(seed);
        Create(startBlock);
        for (var left = count.GetPercent(random.NextSingle()); left > 0; left--) Create(blocks[random.Next(blocks.Length)]);
        Create(endBlock);
        Lot.BuildOn(instantiated.SelectMany(block => block.GetAllBelow<Lot>()), random);
        Recalculate();
    }

    /// <summary>Places the existing blocks one after another and updates the player's route.</summary>
    public void Recalculate()
    {
        List<Transform> points = [];
        var position = Vector3.Zero;
        foreach (var block in instantiated) position = Set(block, points, position);
        mainWay.SetWaypoints(points);
    }

    void Create(Template template) => instantiated.Add(template.Create(parent ?? Transform));

    Vector3 Set(SceneObject block, List<Transform> points, Vector3 position)
    {
        block.Transform.Position = position;
        // Waypoints and spawns store the position at which they were created, before their block was moved.
        foreach (var point in block.GetAllBelow<Waypoint>()) point.Position = point.Transform.Position;
        foreach (var spawn in block.GetAllBelow<Spawn>()) spawn.Position = spawn.Transform.Position;
        if (block.Find("MainWay") is { } way) points.AddRange(way.Transform.Children);
        else Log.Error("Main Way parent is NULL", this);
        return block.Find("end_point")?.Transform.Position ?? position;
    }
}

/// <summary>A place in a block where one of several pieces of scenery is built.</summary>
public class Lot : Component
{
    /// <summary>Number of consecutive lots that all get different scenery, as far as they have enough choices.</summary>
    const int Different = 4;

    public List<Template> choices = [];

    /// <summary>Builds a random piece of scenery on each lot.</summary>
    public static void BuildOn(IEnumerable<Lot> lots, Random random)
    {
        List<Template> built = [];
        foreach (var lot in lots)
        {
            var fresh = lot.choices.Except(built.TakeLast(Math.Min(Different, lot.choices.Count) - 1)).ToList();
            built.Add(fresh[random.Next(fresh.Count)]);
            built[^1].Create(lot.Transform);
        }
    }
}
