namespace Hero.Tests;

public class Benchmarks
{
    /// <summary>The last stage, with a bow and three taps a second. He comes back at once whenever he dies or nears its end.</summary>
    [Fact(Explicit = true)]
    public void TheLongestStage()
    {
        using var game = new HeroGame(34);
        using var bench = new Bench();
        game.BeginRun();
        game.Arm(WeaponHeroType.Bow);
        bench.Measure("Hero, the last stage", warmUp: 900, play: () =>
        {
            if (game.Hero.IsDead) Tell(Message.RespawnRequest);
            else if (game.Place.X > game.Hero.StageController!.LastCheckPoint!.Position.X - 20) game.Hero.SetStartPointPosition();
            if (Clock.Frame % 20 == 0) game.Hero.PerformMovement();
        });
    }

    /// <summary>From the reward of the last stage in the meadow into the first of the next mood.</summary>
    [Fact(Explicit = true)]
    public void TheNextStageAttaches()
    {
        using var game = new HeroGame(4);
        using var bench = new Bench();
        game.BeginRun();
        game.Rescue();
        var begin = Clock.Frame;
        bench.Measure("Hero, the next stage", warmUp: 0, play: () =>
        {
            if (Clock.Frame == begin + 120) Scene.FindComponent<WindowResultHero>()!.continueButton.Clicked.Send();
            if (Clock.Frame == begin + 500) Tell(Message.ToBattle);
        });
    }
}
