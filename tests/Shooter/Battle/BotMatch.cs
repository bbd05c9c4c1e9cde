using Vrex.BOTS;

namespace Shooter.Tests;

/// <summary>A match of bots alone on a fast clock, and what a watcher would object to in it.</summary>
public sealed class BotMatch
{
    /// <summary>A living bot that has stayed within this many metres for so many seconds is stuck.</summary>
    const float Stir = 1.5f, Patience = 15;
    const float BelowTheFloor = -3;

    readonly Dictionary<HitPointsSystem, (Vector3 Place, double Since)> stirred = [];
    readonly HashSet<HitPointsSystem> missed = [];
    readonly Receiver paid = new();

    public HashSet<string> Faults { get; } = [];
    public int[] Scores { get; private set; } = [];
    public int Returns { get; private set; }
    public double Seconds { get; private set; }
    public List<object?[]> Results => [.. paid.Heard.Where(one => one.Message == Message.Result).Select(one => one.Parameters)];

    static LocalMaster Master => (LocalMaster)ActionServices.Master!;

    /// <summary>From the lobby to the countdown.</summary>
    public static void Enter(string map, GameMode mode, int? gameTime = null) => Enter(map, mode, setup =>
    {
        setup.botsOnly = true;
        if (gameTime is { } seconds) Scene.FindComponent<GameRules>()!.Processor!.gameTime = seconds;
    });

    /// <param name="change">What is done to the scene before its first frame.</param>
    public static void Enter(string map, GameMode mode, Action<BattleSetup> change)
    {
        Scene.Loaded += Change;
        try { ShooterGame.Fight(map, mode); }
        finally { Scene.Loaded -= Change; }

        void Change() => Scene.FindComponents<BattleSetup>().ForEach(change);
    }

    public static void AwaitStart() => Play.Until(() => Master.Phase == GamePhase.Game);

    /// <summary>From the lobby through the whole match, and back there.</summary>
    public static BotMatch Run(string map, GameMode mode, int? gameTime = null)
    {
        var (match, lobby) = (new BotMatch(), Scene.Name);
        Enter(map, mode, gameTime);
        match.Watch();
        Play.Wait(1); // a button that has just appeared takes no press
        Play.Strike(Key.Enter);
        ShooterGame.WaitForScene(lobby);
        return match;
    }

    void Watch()
    {
        ExtensionsBase.AddSubscriber(StaticType.Awards, paid);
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
        if (place.Y < BelowTheFloor) Faults.Add($"{unit.Name} has fallen through the floor");
        // The bodies learn of a return only in their next step, so it takes two looks in a row.
        if (unit.IsDead || CanBeShot(unit)) missed.Remove(unit);
        else if (!missed.Add(unit)) Faults.Add($"{unit.Name} is bullet-proof");
        if (unit.IsDead || !stirred.TryGetValue(unit, out var last) || Vector3.Distance(last.Place, place) > Stir) stirred[unit] = (place, Clock.Time);
        else if (Clock.Time - last.Since > Patience) Faults.Add($"{unit.Name} is stuck at {Vector3.Round(last.Place)} in plan {unit.Get<CombatAI>()!.State}");
    }

    static bool CanBeShot(HitPointsSystem unit) => LineOfFire.Overlap(unit.Transform.Position, 2, UnitLayers.Shootable).Any(found => found.Owner == unit);
}
