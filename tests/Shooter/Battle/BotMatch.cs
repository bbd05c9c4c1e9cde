using Vrex.BOTS;

namespace Shooter.Tests;

/// <summary>Runs a match between bots at high speed, and collects faults such as bots that are stuck.</summary>
public sealed class BotMatch
{
    /// <summary>Distance in metres that a living bot must move within <see cref="StuckSeconds"/>. Otherwise it counts as stuck.</summary>
    const float StuckDistance = 1.5f;

    const float StuckSeconds = 15, LowestHeight = -3;

    readonly Dictionary<HitPointsSystem, (Vector3 Place, double Since)> lastMoves = [];
    readonly HashSet<HitPointsSystem> unhittable = [];
    readonly Receiver awards = new();

    public HashSet<string> Faults { get; } = [];
    public int[] Scores { get; private set; } = [];
    public int Returns { get; private set; }
    public double Seconds { get; private set; }
    public List<object?[]> Results => [.. awards.Heard.Where(one => one.Message == Message.Result).Select(one => one.Parameters)];

    static LocalMaster Master => (LocalMaster)ActionServices.Master!;

    /// <summary>Starts a match of bots from the lobby, and returns when its map is loaded.</summary>
    public static void Enter(string map, GameMode mode, int? gameTime = null) => Enter(map, mode, setup =>
    {
        setup.botsOnly = true;
        if (gameTime is { } seconds) Scene.FindComponent<GameRules>()!.Processor!.gameTime = seconds;
    });

    /// <param name="change">Changes the setup of the battle before the first frame of its scene.</param>
    public static void Enter(string map, GameMode mode, Action<BattleSetup> change)
    {
        Scene.Loaded += Change;
        try { ShooterGame.Fight(map, mode); }
        finally { Scene.Loaded -= Change; }

        void Change() => Scene.FindComponents<BattleSetup>().ForEach(change);
    }

    public static void AwaitStart() => Play.Until(() => Master.Phase == GamePhase.Game);

    /// <summary>Runs a whole match, starting from the lobby and returning there.</summary>
    public static BotMatch Run(string map, GameMode mode, int? gameTime = null)
    {
        var (match, lobby) = (new BotMatch(), Scene.Name);
        Enter(map, mode, gameTime);
        match.Watch();
        Play.Wait(1); // A button that has just appeared ignores clicks.
        Play.Strike(Key.Enter);
        ShooterGame.WaitForScene(lobby);
        return match;
    }

    void Watch()
    {
        ExtensionsBase.AddSubscriber(StaticType.Awards, awards);
        var players = ((LocalConnector)ActionServices.Connector!).Players;
        var units = players.Select(player => player.Transform.Object.Get<HitPointsSystem>()!).ToList();
        AwaitStart();
        for (var start = Clock.Time; Master.Phase == GamePhase.Game; Seconds = Clock.Time - start)
        {
            RunningGame.Wait(0.5);
            units.ForEach(Check);
        }
        Scores = [.. ActionServices.GameRules!.Teams!.Values.Select(team => team.Score)];
        Returns = players.Sum(player => Master.GetScore(player).Respawns);
    }

    void Check(HitPointsSystem unit)
    {
        var place = unit.Transform.Position;
        if (place.Y < LowestHeight) Faults.Add($"{unit.Name} has fallen through the floor");
        // After a respawn, the physics is updated only in its next step. So a bot must fail two checks in a row.
        if (unit.IsDead || CanBeShot(unit)) unhittable.Remove(unit);
        else if (!unhittable.Add(unit)) Faults.Add($"{unit.Name} is bullet-proof");
        if (unit.IsDead || !lastMoves.TryGetValue(unit, out var last) || Vector3.Distance(last.Place, place) > StuckDistance) lastMoves[unit] = (place, Clock.Time);
        else if (Clock.Time - last.Since > StuckSeconds) Faults.Add($"{unit.Name} is stuck at {Vector3.Round(last.Place)} in state {unit.Get<CombatAI>()!.State}");
    }

    static bool CanBeShot(HitPointsSystem unit) => LineOfFire.Overlap(unit.Transform.Position, 2, UnitLayers.Shootable).Any(found => found.Owner == unit);
}
