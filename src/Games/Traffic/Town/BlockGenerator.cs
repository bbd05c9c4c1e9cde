namespace Vrex.TRAFFIC;

/// <summary>
/// Lays out a road from blocks, each where the "end_point" of the one before it is, and leads the player's way through the
/// points below their "MainWay". The same seed gives the same town.
/// </summary>
public class BlockGenerator : Component
{
    /// <summary>One of these is drawn for each place between the first block and the last.</summary>
    public Template[] blocks = [];
    public Template startBlock = null!, endBlock = null!;

    /// <summary>How many are between them; a fraction counts as one more.</summary>
    public Clamper count = new(0, 0, 0);
    public int seed;

    /// <summary>This object, if nothing is said.</summary>
    public Transform? parent;
    public Way mainWay = null!;

    readonly List<SceneObject> instantiated = [];

    public IReadOnlyList<SceneObject> Instantiated => instantiated;

    public void Construct()
    {
        foreach (var old in instantiated)
        {
            old.Transform.SetParent(null);
            old.Destroy();
        }
        instantiated.Clear();
        var dice = new Random(seed);
        Create(startBlock);
        for (var left = count.GetPercent(dice.NextSingle()); left > 0; left--) Create(blocks[dice.Next(blocks.Length)]);
        Create(endBlock);
        Lot.BuildOn(instantiated.SelectMany(block => block.GetAllBelow<Lot>()), dice);
        Recalculate();
    }

    /// <summary>Chains the blocks as they are now.</summary>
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
        // Points and spawns remember where they were made, which was before their block was moved.
        foreach (var point in block.GetAllBelow<Waypoint>()) point.Position = point.Transform.Position;
        foreach (var spawn in block.GetAllBelow<Spawn>()) spawn.Position = spawn.Transform.Position;
        if (block.Find("MainWay") is { } way) points.AddRange(way.Transform.Children);
        else Log.Error("Main Way parent is NULL", this);
        return block.Find("end_point")?.Transform.Position ?? position;
    }
}

/// <summary>A place in a block on which one of several pieces of scenery is built.</summary>
public class Lot : Component
{
    /// <summary>So many lots in a row all differ, as far as they have the choice.</summary>
    const int Different = 4;

    public List<Template> choices = [];

    public static void BuildOn(IEnumerable<Lot> lots, Random dice)
    {
        List<Template> built = [];
        foreach (var lot in lots)
        {
            var fresh = lot.choices.Except(built.TakeLast(Math.Min(Different, lot.choices.Count) - 1)).ToList();
            built.Add(fresh[dice.Next(fresh.Count)]);
            built[^1].Create(lot.Transform);
        }
    }
}
