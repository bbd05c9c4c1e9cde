namespace Vrex.TRAFFIC;

/// <summary>One level: its road with the traffic that crosses it, its passenger, and what its near misses are worth.</summary>
public class LevelTraffic : MonoBehaviourBase
{
    /// <summary>So many near misses are worth as much as the level.</summary>
    const double NearMissesAReward = 10;

    /// <summary>The first one of the player's team, if nothing is said.</summary>
    public SpawnTraffic? PlayerSpawn { get; set; }

    /// <summary>The gaps between vehicles, as a share of those that the blocks name.</summary>
    public float spacing = 1;

    ReferenceRewardUniversal reward = new();
    ReferenceRewardUniversal? rewardNearMiss, rewardNearMissOnce;
    List<SpawnTraffic>? traffic;

    public IReadOnlyList<SpawnTraffic> Traffic => traffic ?? [];
    public SceneObject? Passenger { get; set; }

    /// <summary>In this attempt.</summary>
    public int NearMissCount { get; set; }

    /// <summary>For all near misses, as many as there were when it was first asked for.</summary>
    public ReferenceRewardUniversal RewardNearMiss => rewardNearMiss ??= Bonus(reward, NearMissCount);
    public ReferenceRewardUniversal RewardNearMissOnce => rewardNearMissOnce ??= Bonus(reward, 1);

    public static ReferenceRewardUniversal Bonus(ReferenceRewardUniversal reward, int nearMisses) => reward.Share(nearMisses, NearMissesAReward);

    /// <summary>Has the road laid out, and finds the spawns on it. A second call changes nothing.</summary>
    public void Init()
    {
        if (traffic != null) return;
        Get<BlockGenerator>()?.Construct();
        var spawns = Object.GetAllBelow<SpawnTraffic>();
        PlayerSpawn ??= spawns.Find(spawn => spawn.Team == SpawnTraffic.PlayerTeam);
        traffic = spawns.FindAll(spawn => spawn.Team == SpawnTraffic.TrafficTeam);
        foreach (var spawn in traffic) spawn.spawnDelay *= spacing;
    }

    public void CreateBuildings(SceneObject start, SceneObject end)
    {
        start.Transform.SetParentEmpty(Object.Find("Blocks/block.start/building")?.Transform);
        end.Transform.SetParentEmpty(Object.Find("Blocks/block.final/building")?.Transform);
    }

    public void CreatePassenger(SceneObject passenger)
    {
        Passenger.AliveOrNull()?.Destroy();
        Passenger = passenger;
        passenger.Transform.SetParentEmpty(Object.Find("Blocks/block.start/passenger")?.Transform);
    }

    public void StartGame(ReferenceRewardUniversal reward) => this.reward = reward;

    public void StartSpawn() => traffic?.ForEach(spawn => spawn.Spawn());
    public void ResetSpawns() => traffic?.ForEach(spawn => spawn.ResetSpawn());
    public void DeleteCrashes() => traffic?.ForEach(spawn => spawn.DeleteCrashes());

    protected override void OnFirstFrame()
    {
        Init();
        StartSpawn();
    }
}
