namespace Vrex.YARROWGATE;

/// <summary>
/// One level: a straight run of blocks, with its strays and its traffic. Each stretch is a number of standing blocks, one
/// more than the stretch before, and a road; the last one is the farm alone.
/// </summary>
public class LevelResque : MonoBehaviourBase
{
    /// <summary>The share of the inner standing blocks that get a prop.</summary>
    const float PropShare = 0.6f;
    const double NearMissesAReward = 10;

    /// <summary>The parent of all blocks.</summary>
    public Transform root = null!;

    /// <summary>The stretches before the farm.</summary>
    public int blocksCount = 5;
    public LevelGeneratorBlock[] blocks = [];

    /// <summary>Drawn like the others, if nothing is said.</summary>
    public Template? firstRoad;

    /// <summary>All that stand in the level, if nothing is said.</summary>
    public SpawnResque[] spawns = [];

    /// <summary>The first one of the player's team, if nothing is said.</summary>
    public SpawnResque? PlayerSpawn { get; set; }

    /// <summary>The standing blocks of each stretch but the farm's.</summary>
    readonly List<List<StandingBlock>> stretches = [];

    /// <summary>The strays that still wait, the nearest first.</summary>
    readonly Queue<UnitResque> units = [];
    SceneObject? farm;

    /// <summary>What the run that has started is worth.</summary>
    public ReferenceRewardUniversal? Reward { get; private set; }

    /// <summary>A tenth of that, as it was when this was first asked for.</summary>
    public ReferenceRewardUniversal? RewardNearMiss => field ??= Reward?.Share(1, NearMissesAReward);
    public Yard? Yard { get; private set; }
    public IReadOnlyCollection<UnitResque> Strays => units;

    /// <summary>Of two records for a kind the later counts.</summary>
    public IReadOnlyDictionary<BlockKind, LevelGeneratorBlock> BlocksDictionary =>
        field ??= blocks.GroupBy(record => record.Size).ToDictionary(same => same.Key, same => same.Last());

    /// <param name="startCount">The standing blocks of the first stretch.</param>
    /// <param name="blockIndexes">Which of the standing blocks may be used; all, if there is no list.</param>
    public void Generate(int startCount, int[]? blockIndexes)
    {
        var position = Vector3.Zero;
        for (var stage = 0; stage < blocksCount; stage++)
        {
            List<StandingBlock> stretch = [];
            while (stretch.Count < startCount + stage) stretch.Add(new(Create(BlockKind.Standing, ref position, blockIndexes)));
            MakeRoom(stretch);
            stretch.FirstOrDefault()?.ClearScenery();
            stretch.LastOrDefault()?.ClearScenery();
            stretches.Add(stretch);
            if (stage == 0 && firstRoad != null) Place(firstRoad, ref position);
            else Create(BlockKind.Road, ref position, null);
        }
        farm = Create(BlockKind.Farm, ref position, null);
        Yard = farm.GetBelow<Yard>();
    }

    /// <summary>A standing point, or none and an error. The farm has the same one for every index.</summary>
    public Transform? GetBlock(int stageId, int index)
    {
        if (stageId < 0 || stageId > stretches.Count || farm == null) return Missing($"Block is too big: {stageId}");
        if (stageId == stretches.Count) return farm.Find("points")?.Transform.Children[0] ?? Missing($"farm is absent: {stageId}");
        if (stretches[stageId].Count == 0) return Missing($"Blocks neutral are absent: {stageId}");
        return index >= 0 && index < stretches[stageId].Count ? stretches[stageId][index].Point : Missing($"index is too big: {index}");
    }

    /// <summary>The standing blocks of a stretch; the farm has none.</summary>
    public int GetNeutralCount(int block) => block >= 0 && block < stretches.Count ? stretches[block].Count : 0;

    /// <summary>The point before that stretch's road.</summary>
    public Transform? GetLastBlock(int block) => GetBlock(block, GetNeutralCount(block) - 1);

    /// <summary>Puts a new stray on the last point of every stretch but the first.</summary>
    public void SetAnimals(string templatePath, List<Template> animals)
    {
        RemoveStrays();
        for (var stage = 1; stage < stretches.Count; stage++)
        {
            var stray = UnitResque.Create(templatePath);
            var point = GetLastBlock(stage)!;
            stray.SetModel(animals.RandomElement()?.Create());
            stray.Transform.Position = point.Position;
            stray.Transform.Rotation = point.Rotation;
            stray.Target = point.Object.Get<TargetPointResque>();
            stray.CurrentStage = stage;
            stray.Index = stray.CurrentIndex = stage + GameControllerResque.FirstCount;
            units.Enqueue(stray);
        }
    }

    /// <summary>Takes the nearest stray from those that wait.</summary>
    public UnitResque? GetAnimal() => units.TryDequeue(out var stray) ? stray : null;

    /// <summary>The blocks next to a road stay free.</summary>
    public void SetProps(Template[] props)
    {
        foreach (var block in stretches.SelectMany(stretch => stretch.Skip(1).SkipLast(1)))
            if (ExtensionMethods.GetRandomF(1) <= PropShare && block.PropPoints.RandomElement() is { } anchor) props.RandomElement()?.Create(anchor);
    }

    public void StartGame(ReferenceRewardUniversal reward) => Reward = reward;

    public void Init()
    {
        if (spawns.Length == 0) spawns = [.. Object.GetAllBelow<SpawnResque>()];
        PlayerSpawn ??= Array.Find(spawns, spawn => spawn.Team == SpawnResque.PlayerTeam);
    }

    public void StartSpawn()
    {
        foreach (var spawn in Traffic) spawn.Spawn();
    }

    public void ResetSpawns()
    {
        foreach (var spawn in Traffic) spawn.ResetSpawn();
    }

    protected override void OnFirstFrame()
    {
        Init();
        StartSpawn();
    }

    protected override void OnDestroyed() => RemoveStrays();

    IEnumerable<SpawnResque> Traffic => spawns.Where(spawn => spawn.Team == SpawnResque.TrafficTeam);

    SceneObject Create(BlockKind kind, ref Vector3 position, int[]? blockIndexes)
    {
        var items = BlocksDictionary[kind].Items;
        var candidates = blockIndexes?.Where(index => index < items.Length).Select(index => items[index]) ?? items;
        return Place(candidates.RandomElement()!, ref position);
    }

    /// <param name="position">Where the block begins, and afterwards where the next one does.</param>
    SceneObject Place(Template template, ref Vector3 position)
    {
        var block = template.Create(root);
        block.Transform.Position = position;
        position = block.Find("end_point")!.Transform.Position;
        return block;
    }

    /// <summary>What is deeper than its block takes the place of its neighbours' scenery. At the ends of a stretch nothing stands.</summary>
    static void MakeRoom(List<StandingBlock> stretch)
    {
        for (var i = 1; i < stretch.Count - 1; i++)
        {
            if (!stretch[i].IsWide) continue;
            stretch[i - 1].ClearScenery();
            stretch[i + 1].ClearScenery();
            // Or two ponds would lie rim to rim.
            if (i + 2 < stretch.Count && stretch[i + 2].IsWide) stretch[i + 2].ClearScenery();
        }
    }

    Transform? Missing(string error)
    {
        Log.Error(error, this);
        return null;
    }

    void RemoveStrays()
    {
        while (GetAnimal() is { } stray) stray.AliveOrNull()?.Object.Destroy();
    }

    sealed class StandingBlock(SceneObject block)
    {
        SceneObject? scenery = block.Find("scenery");

        public Transform Point { get; } = block.Find("target_point")!.Transform;
        public IEnumerable<Transform> PropPoints => block.Find("props_points")!.Transform.Children;

        public bool IsWide => scenery is { Tag: "Wide" };

        /// <summary>Beside a road it would stand in the fence, and hide what comes.</summary>
        public void ClearScenery()
        {
            scenery?.Destroy();
            scenery = null;
        }
    }
}

public enum BlockKind { Road = 0, Standing = 1, Farm = 2 }

/// <summary>The templates from which the blocks of one kind are drawn.</summary>
public class LevelGeneratorBlock
{
    public string name = "";
    public BlockKind Size { get; set; }
    public Template[] Items { get; set; } = [];
}

/// <summary>Which standing blocks the levels of one difficulty are made of.</summary>
public class DifficultPreset
{
    public string name = "";
    public int Difficult { get; set; }
    public int[] Blocks { get; set; } = [];
}
