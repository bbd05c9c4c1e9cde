namespace Vrex.CROWD;

/// <summary>
/// Fills the town for a match: bot crowds, and strollers from a limited supply that replace recruited ones. The number of strollers
/// depends on how well the device coped with the previous match.
/// </summary>
public class AIDispatcherSingle : AIDispatcherBase
{
    /// <summary>Special count for <c>SpawnBots</c>: spawns <see cref="killBonus"/> strollers.</summary>
    public const int KillBonusCount = -1;

    /// <summary>Seconds between two spawned people. A fixed time keeps the pace the same at every frame rate.</summary>
    const float ComingInterval = 1f / 60;
    const float ShareAtOnce = 0.1f, RoomForLeader = 50, SpawnScatter = 2;
    const float StrollRadius = 30;
    const int StrollPoints = 3;

    /// <summary>A bot wears the neutral skin with a chance of <c>PlainLooks</c> in <c>AllLooks</c>.</summary>
    const int PlainLooks = 51, AllLooks = 101;

    /// <summary>Number of strollers that can appear in a whole match, from the weakest device to the best.</summary>
    public Clamper maxNeutralsCount = new(500, 750, 1000);

    /// <summary>Largest number of strollers in the town at the same time, from the weakest device to the best.</summary>
    public Clamper maxNeutralsOnScene = new(175, 250, 330);

    /// <summary>Number of bot crowds in a match.</summary>
    public int botsCount = 9;

    /// <summary>Seconds between two checks for missing strollers.</summary>
    public float timer = 0.025f;

    /// <summary>Number of strollers that appear where a crowd was defeated.</summary>
    public int killBonus = 10;

    /// <summary>JSON with bot names, <c>{ "nicks": [...] }</c>. Used only if the list of names is empty.</summary>
    public string nicksJson = "";

    /// <summary>Not used. Templates may still set these fields.</summary>
    public Transform? rootNeutral, rootTeams;

    readonly Dictionary<int, int> teams = [];
    readonly List<ColliderInfoCrowd> bots = [];
    Routine? botsCoroutine;

    /// <summary>Whether a match is running.</summary>
    public bool Started { get; private set; }

    /// <summary>Number of strollers that can still appear in this match. Each is created only when it appears, to spread the work over many frames.</summary>
    public int RemainingStrollers { get; private set; }

    /// <summary>Number of strollers in the town now.</summary>
    public int Neutrals => teams.GetValueOrDefault(Spawn.NoTeam);

    /// <summary>Everybody who was given an AI in this match, strollers included.</summary>
    public IReadOnlyList<ColliderInfoCrowd> Bots => bots;

    DevicePerformance Performance => field ??= Get<DevicePerformance>()!;
    BotDifficulty Difficulty => field ??= Get<BotDifficulty>()!;
    static DataUnitsCrowd? Skins => MonoBehaviourGangs.DataUnits;

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ProfileLoaded:
                if (Performance.LastResult is { } share) SetLimits(share);
                break;
            case Message.GamePhase when parameters.Get<GamePhase>(0) == GamePhase.Game: StartGame(); break;
            case Message.GamePhase when parameters.Get<GamePhase>(0) == GamePhase.Result: EndGame(); break;
            case Message.SetPage when parameters.Get<Page>(0) == Page.Respawn: EndGame(); break;
            case Message.SetPage when parameters.Get<Page>(0) == Page.Base: DestroyBots(); break;
        }
    }

    /// <summary>Starts to fill the town with passers-by and rival crowds.</summary>
    public void StartGame()
    {
        Started = true;
        botsCoroutine?.Stop();
        teams.Clear();
        RemainingStrollers = (int)maxNeutralsCount.current;
        Performance.StartMeasuring();
        botsCoroutine = StartRoutine(PeopleTheTown());
    }

    /// <summary>Sends no more people into the town, and stops all bots where they are.</summary>
    public void EndGame()
    {
        if (!Started) return;
        SetLimits(Performance.CalculatePerfomance());
        Started = false;
        botsCoroutine?.Stop();
        foreach (var bot in bots.Where(bot => bot.IsAlive())) bot.Halt();
    }

    /// <summary>Removes all bots from the town.</summary>
    public void DestroyBots()
    {
        EndGame();
        foreach (var bot in bots) bot.AliveOrNull()?.Remove();
        bots.Clear();
        RemainingStrollers = 0;
    }

    public override void SetOwner(int oldTeam, int newTeam, IAI bot)
    {
        Count(oldTeam, -1);
        Count(newTeam, 1);
    }

    public override void SetBot(ColliderInfo bot, int team, Data? data)
    {
        var unit = (ColliderInfoCrowd)bot;
        var isNeutral = team == Spawn.NoTeam;
        ActionServices.GameManager?.PrepareToBattle(unit.Object, data?.ReferenceId ?? "", isMe: false, team);
        var brain = new AIGangs(unit.Object)
        {
            Neutral = isNeutral,
            Main = !isNeutral,
            AgressionCount = (int)Difficulty.agression.RandomValue(),
            AttackDistance = isNeutral ? AIGangs.PersonReach : AIGangs.LeaderReach,
            Spawns = ActionServices.RespawnController?.GetNear(Spawn.NoTeam, unit.Transform.Position, StrollRadius, StrollPoints),
        };
        unit.AI = unit.Controller!.AI = brain;
        brain.SearchSoon(enemy: false);
        unit.Object.Name = $"Bot[{unit.Object.Name}]";
        if (!isNeutral)
        {
            Difficulty.Apply(brain, unit.Player!);
            unit.Object.Name += $"; Team: {team}; Number: {bots.Count}; Agression:{brain.AgressionCount}; Spawns: {brain.Spawns?.Count}";
        }
        Count(team, 1);
        bots.Add(unit);
    }

    /// <summary>Spawns strollers around a position. They don't reduce the supply, and the recruit bonus doesn't multiply them.</summary>
    public override void SpawnBots(Vector3 position, int count)
    {
        if (!Started) return;
        for (var i = 0; i < (count == KillBonusCount ? killBonus : count); i++)
            InstantiateBot(Spawn.NoTeam, Skins?.Neutral, position + Scatter() * SpawnScatter)?.Spawned = true;
    }

    /// <summary>Spawns a person with an AI, or returns null if the skin has no template.</summary>
    /// <param name="position">Where the person appears; null for a free point of the town.</param>
    public ColliderInfoCrowd? InstantiateBot(int team, DataUnitCrowd? data, Vector3? position = null)
    {
        if (InstantiateBotToPool(team, data, position) is not { } unit) return null;
        SetBot(unit, team, data);
        return unit;
    }

    /// <summary>Spawns a person without an AI. Despite the name there is no pool, and the person is new. Returns null if the skin has no template.</summary>
    public static ColliderInfoCrowd? InstantiateBotToPool(int team, DataUnitCrowd? data, Vector3? position = null)
    {
        if (data == null || ColliderInfoCrowd.Create(data, team) is not { } unit) return null;
        position ??= (team == Spawn.NoTeam ? MonoBehaviourGangs.FreePoint() : MonoBehaviourGangs.FreePoint(room: RoomForLeader))?.Position;
        unit.PlaceAt(position ?? Vector3.Zero);
        unit.Customizer?.Gesture("appear");
        return unit;
    }

    /// <summary>Spawns a stroller or leader and reduces <see cref="RemainingStrollers"/> by one. Returns null if none remain.</summary>
    public ColliderInfoCrowd? GetBotFromPool(int team, DataUnitCrowd? data)
    {
        if (RemainingStrollers <= 0) return null;
        RemainingStrollers--;
        return InstantiateBot(team, data);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    IEnumerator<Wait> PeopleTheTown()
    {
        for (var left = (int)(maxNeutralsOnScene.current * ShareAtOnce); left > 0; left--) yield return Release();
        var names = UnusedNames();
        for (var team = 1; team <= botsCount; team++)
        {
            if (InstantiateBot(team, DrawSkin())?.Player is not { } crowd) continue;
            crowd.Nick = names.GetAtRandom(remove: true) ?? "";
            yield return Wait.NextFrame;
            for (var left = Difficulty.InitialFollowers(crowd); left > 0 && !crowd.IsDead; left--) yield return AddFollower(crowd);
        }
        while (RemainingStrollers > 0)
        {
            yield return Wait.Seconds(timer);
            var missing = maxNeutralsOnScene.current - Neutrals;
            for (var left = missing > 0 ? Math.Max((int)(missing * ShareAtOnce), 1) : 0; left > 0; left--) yield return Release();
        }
    }

    Wait Release()
    {
        GetBotFromPool(Spawn.NoTeam, Skins?.Neutral);
        return Wait.Seconds(ComingInterval);
    }

    /// <summary>Adds a follower to a crowd, at the walkable point nearest to the follower's place in the formation.</summary>
    Wait AddFollower(PlayerCrowd crowd)
    {
        var unit = InstantiateBot(Spawn.NoTeam, Skins?.Neutral, crowd.Transform.Position);
        if (crowd.Recruiter.SetMine(unit, attack: false) is { } point) unit!.PlaceAt(ActionServices.Navigation?.GetPoint(point.Position) ?? point.Position);
        return Wait.Seconds(ComingInterval);
    }

    static DataUnitCrowd? DrawSkin()
    {
        if (Skins is not { Neutral: { } neutral } skins) return null;
        return GameRandom.Generator.Next(AllLooks) < PlainLooks ? neutral : skins.GetRandom([neutral, skins.Current ?? neutral]) ?? neutral;
    }

    List<string> UnusedNames()
    {
        if (Nicks.Count == 0 && nicksJson != "") Nicks = [.. JsonHelper.FromJSON(nicksJson).Extract<List<object?>>("nicks")?.OfType<string>() ?? []];
        return [.. Nicks.Where(nick => nick != PlayerCrowd.PlayersNick())];
    }

    /// <summary>Returns a random point in a ball of radius 1, flattened to the ground.</summary>
    static Vector3 Scatter() => GameRandom.PointInSphere() with { Y = 0 };

    void SetLimits(float share) =>
        (maxNeutralsCount.current, maxNeutralsOnScene.current) = (maxNeutralsCount.GetPercent(share), maxNeutralsOnScene.GetPercent(share));

    void Count(int team, int change) => teams[team] = teams.GetValueOrDefault(team) + change;
}
