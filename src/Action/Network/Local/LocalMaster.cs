namespace Vrex;

/// <summary>
/// Referee of a match on this computer. It counts frags, keeps the teams and their scores for rules that don't do so, and
/// names the winner once. It sends nothing back to the units and weapons whose messages it gets.
/// </summary>
public class LocalMaster : StaticBehaviour, IMaster
{
    /// <summary>Statistics that the player sees after each match, even if they are 0.</summary>
    static readonly StatisticParameter[] shownAlways = [StatisticParameter.Damage, StatisticParameter.Shots, StatisticParameter.Hits, StatisticParameter.Frags];

    readonly Dictionary<INetPlayer, PlayerScore> scores = [];

    public override StaticType StaticType => StaticType.Master;
    public bool TeamDamage { get; set; }
    public int Team { get; private set; }
    public GamePhase Phase { get; private set; }

    /// <summary>Result for the player's team; null until the match is over.</summary>
    public BattleResult? Result { get; private set; }

    static GameRulesBase? Rules => (ActionServices.GameRules as GameRules)?.Processor;

    /// <summary>Whether a hit by one team on another counts now. Nobody is hurt during the countdown or after the end.</summary>
    public bool CanDamage(int attackerTeam, int victimTeam) =>
        Phase is GamePhase.WaitingForPlayers or GamePhase.Game && (TeamDamage || attackerTeam != victimTeam || attackerTeam == Spawn.NoTeam);

    /// <summary>Returns the player's frags, deaths and respawns; all 0 for an unknown player.</summary>
    public PlayerScore GetScore(INetPlayer player) => scores.GetValueOrDefault(player);
    public INetPlayer? GetPlayerByOwnerID(int id) => (ActionServices.Connector as LocalConnector)?.Find(id);

    public void Damage(int performer, int target, float damage, ColliderType colliderType) =>
        HitPointsOf(GetPlayerByOwnerID(target))?.Damage(performer, (int)colliderType, damage);

    public void RemoveHPSystem(IHitPointsSystem system) => system.RemoveSubscriber(this);

    /// <summary>Adds a shot of the player to the statistics.</summary>
    public void CountShot() => Count(StatisticParameter.Shots);

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Respawn) CountReturns();
        if (message != Message.NetMessageReceive) return;
        switch (parameters.Get<NetEvent>(0))
        {
            case NetEvent.GamePhase: Enter((GamePhase)parameters.Int()); break;
            case NetEvent.Timer: Event(Message.Timer, (float)parameters.Int(), Phase); break;
            case NetEvent.PlayerInstatiated when parameters.Get<INetPlayer>(0) is { } player: Admit(player); break;
            case NetEvent.PlayerDead when parameters.Get<INetPlayer>(0) is { } victim: CountDeath(victim, parameters.Get<INetPlayer>(1)); break;
        }
    }

    /// <summary>
    /// Ends a battle royale when only one team is left. This is checked a frame late, so that two players can die in one
    /// explosion, and the last hit is still counted.
    /// </summary>
    protected override void OnFrame()
    {
        if (Phase == GamePhase.Game && Rules is BattleRoyaleProcessor royale && !HasTwoSides(royale.ActivePlayers)) royale.OnEndGame();
    }

    static HitPointsSystem? HitPointsOf(INetPlayer? player) => player.AliveOrNull()?.Transform.Object.Get<HitPointsSystem>();

    static bool HasTwoSides(List<INetPlayer> players)
    {
        foreach (var player in players)
            if (player.TeamID != players[0].TeamID) return true;
        return false;
    }

    void Admit(INetPlayer player)
    {
        scores.TryAdd(player, default);
        if (player.IsMine) Team = player.TeamID;
        Rules?.AddToTeam(player);
        if (Rules is not BattleRoyaleProcessor royale) return;
        if (!royale.ActivePlayers.Contains(player)) royale.ActivePlayers.Add(player);
        HitPointsOf(player)?.CanRespawn = false;
    }

    void Enter(GamePhase phase)
    {
        Phase = phase;
        Event(Message.GamePhase, (int)phase);
        foreach (var parameter in shownAlways) Count(parameter, 0);
        if (phase != GamePhase.Result || Result != null) return;
        foreach (var player in scores.Keys) HitPointsOf(player)?.CanRespawn = false;
        Result = DetermineResult();
        Event(Message.Result, true, Result, ResultContext.CalculatedResult);
    }

    void CountDeath(INetPlayer victim, INetPlayer? killer)
    {
        if (Phase != GamePhase.Game) return;
        scores[victim] = GetScore(victim) with { Deaths = GetScore(victim).Deaths + 1 };
        if (victim.IsMine) Count(StatisticParameter.Deaths);
        if (killer == null) return;
        scores[killer] = GetScore(killer) with { Frags = GetScore(killer).Frags + 1 };
        if (Rules is not TeamDeathmatchProcessor) Rules?.AddPoint(killer.TeamID);
        if (!killer.IsMine) return;
        Count(StatisticParameter.Frags);
        ExtensionsBase.Reaction(StaticType.BattleRankSystem, Message.StatisticUpdate, StatisticParameter.Frags, 1f, true);
        SendToUI(Message.Kills, GetScore(killer).Frags);
    }

    /// <summary>Counts respawns. The message doesn't say whose it is, so every living player with more deaths than respawns has come back.</summary>
    void CountReturns()
    {
        foreach (var (player, playerScore) in scores.Where(entry => entry.Value.Deaths > entry.Value.Respawns && HitPointsOf(entry.Key) is { IsDead: false }).ToArray())
        {
            scores[player] = playerScore with { Respawns = playerScore.Deaths };
            if (player.IsMine) Count(StatisticParameter.Respawns);
        }
    }

    void Count(StatisticParameter parameter, float by = 1)
    {
        if (Phase == GamePhase.Game) ExtensionsBase.Reaction(StaticType.Statistics, Message.StatisticUpdate, parameter, by, true);
    }

    BattleResult DetermineResult()
    {
        var best = Rules?.Teams.Keys.Where(team => team != Team).Select(StandingOf).DefaultIfEmpty().Max() ?? 0;
        return (StandingOf(Team) - best) switch { > 0 => BattleResult.Victory, < 0 => BattleResult.Defeat, _ => BattleResult.Draw };
    }

    /// <summary>Returns how a team stands: its living players in a battle royale, otherwise its score.</summary>
    static int StandingOf(int team) =>
        Rules is BattleRoyaleProcessor royale ? royale.ActivePlayers.Count(player => player.TeamID == team) : Rules?.Teams.GetValueOrDefault(team)?.Score ?? 0;
}
