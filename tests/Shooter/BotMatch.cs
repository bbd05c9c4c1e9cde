using Vrex.BOTS;

namespace Shooter.Tests;

/// <summary>A match of bots alone on a fast clock, and what a watcher would object to in it.</summary>
public sealed class BotMatch
{
    /// <summary>A bot that has seen nobody and stayed within this many metres for so many seconds is stuck.</summary>
    const float Stir = 2, Patience = 25;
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
    public static void Enter(string map, GameMode mode, int? gameTime = null)
    {
        Scene.Loaded += Prepare;
        ShooterGame.Fight(map, mode);
        Scene.Loaded -= Prepare;

        void Prepare()
        {
            Scene.FindComponent<BattleSetup>()!.botsOnly = true;
            if (gameTime is { } seconds) Scene.FindComponent<GameRules>()!.Processor!.gameTime = seconds;
        }
    }

    /// <summary>From the lobby through the whole match, and back there.</summary>
    public static BotMatch Run(string map, GameMode mode, int? gameTime = null)
    {
        var (match, lobby) = (new BotMatch(), Scene.Name);
        Enter(map, mode, gameTime);
        match.Watch();
        ShooterGame.Arrive(lobby);
        return match;
    }

    void Watch()
    {
        ExtensionsBase.AddSubscriber(StaticType.Awards, paid);
        var players = ((LocalConnector)ActionServices.Connector!).Players;
        var units = players.Select(player => player.Transform.Object.Get<HitPointsSystem>()!).ToList();
        Play.Until(() => Master.Phase == GamePhase.Game);
        for (var start = Clock.Time; Master.Phase == GamePhase.Game; Seconds = Clock.Time - start)
        {
            RunningGame.Wait(0.5);
            units.ForEach(Check);
        }
        Scores = [.. ActionServices.GameRules!.Teams!.Values.Select(team => team.Score)];
        Returns = players.Sum(player => Master.GetTally(player).Respawns);
    }

    void Check(HitPointsSystem unit)
    {
        var place = unit.Transform.Position;
        if (place.Y < BelowTheFloor) Faults.Add($"{unit.Name} has fallen through the floor");
        // The bodies learn of a return only in their next step, so it takes two looks in a row.
        if (unit.IsDead || CanBeShot(unit)) missed.Remove(unit);
        else if (!missed.Add(unit)) Faults.Add($"{unit.Name} is bullet-proof");
        if (unit.IsDead || unit.Get<Fighter>()!.Foe != null || !stirred.TryGetValue(unit, out var last) || Vector3.Distance(last.Place, place) > Stir) stirred[unit] = (place, Clock.Time);
        else if (Clock.Time - last.Since > Patience) Faults.Add($"{unit.Name} is stuck at {Vector3.Round(last.Place)}");
    }

    static bool CanBeShot(HitPointsSystem unit) => LineOfFire.Around(unit.Transform.Position, 2, UnitLayers.Shootable).Any(found => found.Owner == unit);
}
