namespace Vrex.TRAFFIC;

/// <summary>A level: its road with the crossing traffic, the passenger, and the rewards for near misses.</summary>
public class LevelTraffic : MonoBehaviourBase
{
    /// <summary>Number of near misses that are worth as much as the level's reward.</summary>
    const double NearMissesAReward = 10;

    /// <summary>Spawn that holds the player's route. If not set, the first one of the player's team is used.</summary>
    public SpawnTraffic? PlayerSpawn { get; set; }

    /// <summary>Factor for the gaps between vehicles.</summary>
    public float spacing = 1;

    ReferenceRewardUniversal reward = new();
    ReferenceRewardUniversal? rewardNearMiss, rewardNearMissOnce;
    List<SpawnTraffic>? traffic;

    /// <summary>Spawns of the crossing traffic.</summary>
    public IReadOnlyList<SpawnTraffic> Traffic => traffic ?? [];
    public SceneObject? Passenger { get; set; }

    /// <summary>Number of near misses in the current attempt.</summary>
    public int NearMissCount { get; set; }

    /// <summary>Reward for all near misses together. Calculated on first use and not updated later.</summary>
    public ReferenceRewardUniversal RewardNearMiss => rewardNearMiss ??= Bonus(reward, NearMissCount);

    /// <summary>Reward for a single near miss.</summary>
    public ReferenceRewardUniversal RewardNearMissOnce => rewardNearMissOnce ??= Bonus(reward, 1);

    /// <summary>Returns the reward for a number of near misses, based on the level's reward.</summary>
    public static ReferenceRewardUniversal Bonus(ReferenceRewardUniversal reward, int nearMisses) => reward.Share(nearMisses, NearMissesAReward);

    /// <summary>Builds the road and finds its spawns. Does nothing on a second call.</summary>
    public void Init()
    {
        if (traffic != null) return;
        Get<BlockGenerator>()?.Construct();
        var spawns = Object.GetAllBelow<SpawnTraffic>();
        PlayerSpawn ??= spawns.Find(spawn => spawn.Team == SpawnTraffic.PlayerTeam);
        traffic = spawns.FindAll(spawn => spawn.Team == SpawnTraffic.TrafficTeam);
        foreach (var spawn in traffic) spawn.spawnDelay *= spacing;
    }

    /// <summary>Places the buildings at both ends of the road.</summary>
    public void CreateBuildings(SceneObject start, SceneObject end)
    {
        start.Transform.SetParentEmpty(Object.Find("Blocks/block.start/building")?.Transform);
        end.Transform.SetParentEmpty(Object.Find("Blocks/block.final/building")?.Transform);
    }

    /// <summary>Replaces the passenger who waits at the stop.</summary>
    public void CreatePassenger(SceneObject passenger)
    {
        Passenger.AliveOrNull()?.Destroy();
        Passenger = passenger;
        passenger.Transform.SetParentEmpty(Object.Find("Blocks/block.start/passenger")?.Transform);
    }

    /// <summary>Sets the level's reward, on which the rewards for near misses are based.</summary>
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
