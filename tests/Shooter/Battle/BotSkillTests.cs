using Vrex.BOTS;

namespace Shooter.Tests;

/// <summary>Strength of the bots, compared with players of different skill.</summary>
public class BotSkillTests(ITestOutputHelper output)
{
    /// <summary>A new player needs some seconds to find the attacker and aim at him.</summary>
    [Theory]
    [InlineData("rifle")]
    [InlineData("lobber")]
    [InlineData("mallet")]
    public void ABotDefeatsAnIdlePlayerButNotTooQuickly(string weapon)
    {
        using var game = ShooterGame.InLobby();
        ShooterGame.Account.Expa = 5000;
        GameRandom.Seed(2);
        BotMatch.Enter("sandpit", GameMode.Solo, setup => setup.botWeapons = [weapon]);
        Play.FrameRate = 30;
        BotMatch.AwaitStart();
        foreach (var thing in Scene.FindComponents<PickUpBase>())
            if (thing.Object.GetAbove<IUnitController>() == null) thing.Object.Destroy();
        var (player, bot) = (Scene.FindComponent<BattleSetup>()!.Player!.Get<HitPointsSystem>()!, Scene.FindComponent<CombatAI>()!.Get<HitPointsSystem>()!);

        var seconds = Enumerable.Range(0, 6).Select(_ => Duel(player, bot)).ToList();
        output.WriteLine($"{weapon}: {seconds.Min():0.0} to {seconds.Max():0.0} s, {seconds.Average():0.0} on average");
        Assert.InRange(seconds.Average(), 2.5, 14);
    }

    /// <summary>Skilled team mates would win a new player's battles without him.</summary>
    [Fact]
    public void TheSkillOfAllBotsGrowsWithThePlayersExperience()
    {
        Assert.True(SkillOfBots(experience: 0) is var (mates, foes) && foes < mates && mates < 0.2f, $"{mates} against {foes}");
        Assert.Equal((0.5f, 0.5f), SkillOfBots(experience: 2400));
    }

    /// <summary>Prints the numbers for tuning <see cref="BattleSetup.teamMateSkillShare"/>. With an idle player both teams are equal; even a slow player should win more than half of his battles.</summary>
    [Theory(Explicit = true)]
    [InlineData(0, 8, 16)]
    [InlineData(2.5f, 13, 24)]
    public void TheFirstBattlesAreEvenWithAnIdlePlayerAndMostlyWonByASlowOne(float slowness, int leastWins, int mostWins)
    {
        using var game = ShooterGame.InLobby();
        Play.FrameRate = 30;
        var wins = 0;
        for (var seed = 1; seed <= 24; seed++)
        {
            GameRandom.Seed(seed);
            ShooterGame.Account.Expa = 0;
            ShooterGame.Fight(seed % 2 == 0 ? "sandpit" : "playroom");
            BotMatch.AwaitStart();
            var master = BattleScreen.Master;
            if (slowness > 0) new SimulatedPlayerInBattle(new(seed), slowness).FightWhile(() => master.Phase == GamePhase.Game);
            else Play.Until(() => master.Phase != GamePhase.Game, 300);
            output.WriteLine($"{string.Join(':', ActionServices.GameRules!.Teams!.Values.Select(team => team.Score))} with {master.GetScore(BattleScreen.Me).Frags} of his own");
            if (master.Result == BattleResult.Victory) wins++;
            RunningGame.Wait(8);
            Play.Strike(Key.Enter);
            ShooterGame.WaitForScene("scenes/lobby");
        }
        Assert.InRange(wins, leastWins, mostWins);
    }

    static (float Mates, float Foes) SkillOfBots(int experience)
    {
        using var game = ShooterGame.InLobby();
        ShooterGame.Account.Expa = experience;
        ShooterGame.Fight("sandpit", GameMode.Duet);
        var bots = Scene.FindComponents<CombatAI>().ToLookup(bot => bot.Get<INetPlayer>()!.TeamID, bot => bot.skill);
        return (bots[BattleSetup.PlayersTeam].Single(), bots[BattleSetup.OtherTeam].Distinct().Single());
    }

    /// <summary>Places both units twelve metres apart in the open. Returns the seconds until the bot has killed the player.</summary>
    static double Duel(HitPointsSystem player, HitPointsSystem bot)
    {
        Play.Wait(2);
        bot.RespawnReceive(new(-7.5f, 0, 0), EulerAngles.LookRotation(-Vector3.UnitX));
        player.RespawnReceive(new(-19.5f, 0, 0), Quaternion.Identity);
        var start = Clock.Time;
        Play.Until(() => player.IsDead, 40);
        return Clock.Time - start;
    }
}
