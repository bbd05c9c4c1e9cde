namespace Vrex.YARROWGATE;

/// <summary>
/// One level: a straight row of blocks with strays and traffic. It consists of sections, each with standing blocks and a road
/// at its end. Each section has one standing block more than the one before. The farm is the last section.
/// </summary>
public class LevelResque : MonoBehaviourBase
{
    /// <summary>Share of the standing blocks that get a prop. The first and last block of a section never do.</summary>
    const float PropShare = 0.6f;

    /// <summary>Number of near misses that are worth as much as the reward of the level.</summary>
    const double NearMissesPerReward = 10;

    /// <summary>Parent of all blocks.</summary>
    public Transform root = null!;

    /// <summary>Number of sections before the farm.</summary>
    public int blocksCount = 5;

    /// <summary>Templates of the blocks, by kind.</summary>
    public LevelGeneratorBlock[] blocks = [];

    /// <summary>Template of the first road. If null, a random one is used.</summary>
    public Template? firstRoad;

    /// <summary>Points at which traffic and player start. If empty, all that the level contains.</summary>
    public SpawnResque[] spawns = [];

    /// <summary>Start of the player. Unless set before, <see cref="Init"/> finds the first point of the player's team. Null if there is none.</summary>
    public SpawnResque? PlayerSpawn { get; set; }

    /// <summary>Standing blocks by section, without the farm.</summary>
    readonly List<List<StandingBlock>> sections = [];

    /// <summary>Strays that have not joined yet, nearest first.</summary>
    readonly Queue<UnitResque> units = [];

    SceneObject? farm;

    /// <summary>Reward for finishing the current run.</summary>
    public ReferenceRewardUniversal? Reward { get; private set; }

    /// <summary>Reward for a near miss: a tenth of <see cref="Reward"/>. Computed when first read, and then unchanged.</summary>
    public ReferenceRewardUniversal? RewardNearMiss => field ??= Reward?.Share(1, NearMissesPerReward);

    /// <summary>The yard of the farm at the end of the level.</summary>
    public Yard? Yard { get; private set; }

    /// <summary>Animals that wait to join the chain, nearest first.</summary>
    public IReadOnlyCollection<UnitResque> Strays => units;

    /// <summary>Block templates by kind. If a kind is listed twice, the last entry wins.</summary>
    public IReadOnlyDictionary<BlockKind, LevelGeneratorBlock> BlocksDictionary =>
        field ??= blocks.GroupBy(record => record.Size).ToDictionary(same => same.Key, same => same.Last());

    /// <summary>Creates all blocks of the level.</summary>
    /// <param name="startCount">Number of standing blocks in the first section.</param>
    /// <param name="blockIndexes">Indexes of the standing blocks that may be used. Null for all.</param>
    public void Generate(int startCount, int[]? blockIndexes)
    {
        var position = Vector3.Zero;
        for (var stage = 0; stage < blocksCount; stage++)
        {
            List<StandingBlock> section = [];
            while (section.Count < startCount + stage) section.Add(new(Create(BlockKind.Standing, ref position, blockIndexes)));
            MakeRoom(section);
            section.FirstOrDefault()?.ClearScenery();
            section.LastOrDefault()?.ClearScenery();
            sections.Add(section);
            if (stage == 0 && firstRoad != null) Place(firstRoad, ref position);
            else Create(BlockKind.Road, ref position, null);
        }
        farm = Create(BlockKind.Farm, ref position, null);
        Yard = farm.GetBelow<Yard>();
    }

    /// <summary>Returns a standing point. Logs an error and returns null if there is none. The farm has one point for all indexes.</summary>
    public Transform? GetBlock(int stageId, int index)
    {
        if (stageId < 0 || stageId > sections.Count || farm == null) return Missing($"Block is too big: {stageId}");
        if (stageId == sections.Count) return farm.Find("points")?.Transform.Children[0] ?? Missing($"farm is absent: {stageId}");
        if (sections[stageId].Count == 0) return Missing($"Blocks neutral are absent: {stageId}");
        return index >= 0 && index < sections[stageId].Count ? sections[stageId][index].Point : Missing($"index is too big: {index}");
    }

    /// <summary>Returns the number of standing blocks in a section; 0 for the farm.</summary>
    public int GetNeutralCount(int block) => block >= 0 && block < sections.Count ? sections[block].Count : 0;

    /// <summary>Returns the last standing point of a section, in front of its road.</summary>
    public Transform? GetLastBlock(int block) => GetBlock(block, GetNeutralCount(block) - 1);

    /// <summary>Creates a stray on the last point of every section except the first. Removes those that still wait.</summary>
    public void SetAnimals(string templatePath, List<Template> animals)
    {
        RemoveStrays();
        for (var stage = 1; stage < sections.Count; stage++)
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

    /// <summary>Removes the nearest stray from those that wait, and returns it. Returns null if there is none.</summary>
    public UnitResque? GetAnimal() => units.TryDequeue(out var stray) ? stray : null;

    /// <summary>Places random props on the standing blocks. Blocks next to a road stay free.</summary>
    public void SetProps(Template[] props)
    {
        foreach (var block in sections.SelectMany(section => section.Skip(1).SkipLast(1)))
            if (ExtensionMethods.GetRandomF(1) <= PropShare && block.PropPoints.RandomElement() is { } anchor) props.RandomElement()?.Create(anchor);
    }

    /// <summary>Sets the reward for finishing the run.</summary>
    public void StartGame(ReferenceRewardUniversal reward) => Reward = reward;

    /// <summary>Finds the points at which traffic and player start, unless the level names them.</summary>
    public void Init()
    {
        if (spawns.Length == 0) spawns = [.. Object.GetAllBelow<SpawnResque>()];
        PlayerSpawn ??= Array.Find(spawns, spawn => spawn.Team == SpawnResque.PlayerTeam);
    }

    /// <summary>Starts the traffic.</summary>
    public void StartSpawn()
    {
        foreach (var spawn in Traffic) spawn.Spawn();
    }

    /// <summary>Removes all vehicles and starts the traffic again.</summary>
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

    /// <summary>Creates a random block of a kind. The remaining parameters are as in <see cref="Place"/> and <see cref="Generate"/>.</summary>
    SceneObject Create(BlockKind kind, ref Vector3 position, int[]? blockIndexes)
    {
        var items = BlocksDictionary[kind].Items;
        var candidates = blockIndexes?.Where(index => index < items.Length).Select(index => items[index]) ?? items;
        return Place(candidates.RandomElement()!, ref position);
    }

    /// <summary>Creates a block from its template.</summary>
    /// <param name="position">Start of the block. Set to the start of the next block.</param>
    SceneObject Place(Template template, ref Vector3 position)
    {
        var block = template.Create(root);
        block.Transform.Position = position;
        position = block.Find("end_point")!.Transform.Position;
        return block;
    }

    /// <summary>Removes the scenery next to each block whose own scenery is wider than a block. The ends of a section have no scenery anyway.</summary>
    static void MakeRoom(List<StandingBlock> section)
    {
        for (var i = 1; i < section.Count - 1; i++)
        {
            if (!section[i].IsWide) continue;
            section[i - 1].ClearScenery();
            section[i + 1].ClearScenery();
            // Two wide sceneries with one block between them would touch.
            if (i + 2 < section.Count && section[i + 2].IsWide) section[i + 2].ClearScenery();
        }
    }

    /// <summary>Logs an error about a missing point, and returns null.</summary>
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

        /// <summary>Removes the block's scenery. Beside a road it would stand in the fence and hide the traffic.</summary>
        public void ClearScenery()
        {
            scenery?.Destroy();
            scenery = null;
        }
    }
}

/// <summary>Kind of a block. <c>Standing</c> blocks have a point on which an animal waits.</summary>
public enum BlockKind { Road = 0, Standing = 1, Farm = 2 }

/// <summary>Templates for one kind of block.</summary>
public class LevelGeneratorBlock
{
    /// <summary>Label for whoever edits the content. The program doesn't read it.</summary>
    public string name = "";

    /// <summary>Kind of the blocks.</summary>
    public BlockKind Size { get; set; }

    /// <summary>Templates from which each block is picked at random.</summary>
    public Template[] Items { get; set; } = [];
}

/// <summary>Selection of standing blocks for the levels of one difficulty.</summary>
public class DifficultPreset
{
    /// <summary>Label for whoever edits the content. The program doesn't read it.</summary>
    public string name = "";

    /// <summary>Difficulty of the levels that use this selection.</summary>
    public int Difficult { get; set; }

    /// <summary>Indexes of the standing blocks that may be used.</summary>
    public int[] Blocks { get; set; } = [];
}
