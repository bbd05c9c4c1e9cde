using Vrex.BOTS;

namespace Shooter.Tests;

/// <summary>How the fighting brain does on the real maps, with nobody but bots in the match.</summary>
public class FighterMatchTests(ITestOutputHelper output)
{
    /// <summary>Who stays so many seconds within so many metres, and alive, is stuck.</summary>
    const float Patience = 10, Spot = 1.5f;

    [Fact]
    public void In_the_Sandpit_both_sides_score_and_nobody_is_stuck() => Watch("sandpit", seed: 1, seconds: 60);

    [Theory(Explicit = true)]
    [InlineData("sandpit")]
    [InlineData("playroom")]
    [InlineData("last_toy")]
    [InlineData("tank_pit")]
    [InlineData("pool")]
    public void The_same_holds_for_whole_matches_on_every_map(string map)
    {
        for (var seed = 1; seed <= 4; seed++) Watch(map, seed, seconds: 180);
    }

    /// <summary>A newcomer needs some seconds to find out who shoots, and to bring the cross on him.</summary>
    [Theory]
    [InlineData("rifle")]
    [InlineData("lobber")]
    [InlineData("mallet")]
    public void A_player_who_only_stands_before_a_bot_is_beaten_but_has_time_to_answer(string weapon)
    {
        using var game = ShooterGame.InLobby();
        Dice.Seed(2);
        Fight("sandpit", GameMode.Solo, setup => setup.botWeapons = [weapon]);
        foreach (var thing in Scene.FindComponents<PickUpBase>())
            if (thing.Object.GetAbove<IUnitController>() == null) thing.Object.Destroy();
        var (player, bot) = (Scene.FindComponent<BattleSetup>()!.Player!.Get<HitPointsSystem>()!, Scene.FindComponent<Fighter>()!.Get<HitPointsSystem>()!);

        var seconds = Enumerable.Range(0, 6).Select(_ => Duel(player, bot)).ToList();
        output.WriteLine($"{weapon}: {seconds.Min():0.0} to {seconds.Max():0.0} s, {seconds.Average():0.0} on average");
        Assert.InRange(seconds.Average(), 2.5, 14);
    }

    /// <summary>Twelve metres apart in the open forecourt.</summary>
    static double Duel(HitPointsSystem player, HitPointsSystem bot)
    {
        Play.Wait(2);
        bot.RespawnReceive(new(-7.5f, 0, 0), Angles.Along(-Vector3.UnitX));
        player.RespawnReceive(new(-19.5f, 0, 0), Quaternion.Identity);
        var start = Clock.Time;
        Play.Until(() => player.IsDead, 40);
        return Clock.Time - start;
    }

    static void Fight(string map, GameMode mode, Action<BattleSetup> change)
    {
        Scene.Loaded += Change;
        try { ShooterGame.Fight(map, mode); }
        finally { Scene.Loaded -= Change; }
        Play.FrameRate = 30;
        Play.Until(() => IsOn);

        void Change() => Scene.FindComponents<BattleSetup>().ForEach(change);
    }

    void Watch(string map, int seed, int seconds)
    {
        using var game = ShooterGame.InLobby(map == "pool" ? "scenes/boats" : "scenes/lobby");
        Dice.Seed(seed);
        Fight(map, GameMode.Squad, setup => setup.botsOnly = true);
        var bots = Scene.FindComponents<Fighter>().ConvertAll(bot => new Watched(bot));
        var played = 0;
        for (; played < seconds && IsOn; played++)
        {
            bots.ForEach(bot => bot.Look());
            Play.Wait(1);
        }

        var deaths = bots.GroupBy(bot => bot.Team).Select(side => side.Sum(bot => bot.Deaths)).ToList();
        var plans = bots.SelectMany(bot => bot.Plans).CountBy(plan => plan).Select(plan => $"{plan.Key} {plan.Value}");
        var idlest = bots.MaxBy(bot => bot.LongestIdle.Seconds)!.LongestIdle;
        output.WriteLine($"{map} {seed}: {played} s, deaths {string.Join(":", deaths)}, {string.Join(", ", plans)}, idle {idlest}");
        Assert.True(map == "last_toy" ? played < seconds : deaths.TrueForAll(count => count > 0), "The sides have not found each other.");
        Assert.True(idlest.Seconds < Patience, $"A bot was stuck: {idlest}");
        Assert.Empty(game.Errors);
    }

    static bool IsOn => ActionServices.Master is LocalMaster { Phase: GamePhase.Game };

    /// <summary>What is noted of one bot, once a second.</summary>
    sealed class Watched
    {
        readonly Fighter bot;
        Vector3 place;
        int idle;

        public Watched(Fighter bot)
        {
            (this.bot, Team) = (bot, bot.Team);
            bot.Get<HitPointsSystem>()!.AddSubscriber(Heard);
        }

        public int Team { get; }
        public List<Plan> Plans { get; } = [];
        public (int Seconds, Vector3 Place, Plan? Plan) LongestIdle { get; private set; }
        public int Deaths => Heard.Heard.Count(one => one.Message == Message.Destroy);

        Receiver Heard { get; } = new();

        public void Look()
        {
            var isDead = bot.Get<HitPointsSystem>()!.IsDead;
            if (!isDead) Plans.Add(bot.Plan!.Value);
            if (isDead || Vector3.Distance(place, bot.Transform.Position) > Spot) (place, idle) = (bot.Transform.Position, 0);
            else if (++idle > LongestIdle.Seconds) LongestIdle = (idle, place, bot.Plan);
        }
    }
}
