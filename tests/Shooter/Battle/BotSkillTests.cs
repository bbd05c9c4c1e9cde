using Vrex.BOTS;

namespace Shooter.Tests;

/// <summary>How hard the fighting brain is on a player.</summary>
public class BotSkillTests(ITestOutputHelper output)
{
    /// <summary>A newcomer needs some seconds to find out who shoots, and to bring the cross on him.</summary>
    [Theory]
    [InlineData("rifle")]
    [InlineData("lobber")]
    [InlineData("mallet")]
    public void APlayerWhoOnlyStandsBeforeABotIsBeatenButHasTimeToAnswer(string weapon)
    {
        using var game = ShooterGame.InLobby();
        ShooterGame.Account.Expa = 5000;
        Dice.Seed(2);
        BotMatch.Enter("sandpit", GameMode.Solo, setup => setup.botWeapons = [weapon]);
        Play.FrameRate = 30;
        BotMatch.AwaitStart();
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
}
