namespace Hero.Tests;

public class Benchmarks
{
    /// <summary>Measures the last stage with a bow and three dashes per second. The hero returns to the start when he dies or nears the end.</summary>
    [Fact(Explicit = true)]
    public void MeasureTheLongestStage()
    {
        using var game = new HeroGame(34);
        using var bench = new Bench();
        game.BeginRun();
        game.AddWeaponGrade(WeaponHeroType.Bow);
        bench.Measure("Hero, the last stage", warmUp: 900, play: () =>
        {
            if (game.Hero.IsDead) Tell(Message.RespawnRequest);
            else if (game.Place.X > game.Hero.StageController!.LastCheckPoint!.Position.X - 20) game.Hero.SetStartPointPosition();
            if (Clock.Frame % 20 == 0) game.Hero.PerformMovement();
        });
    }

    /// <summary>Measures the change from the last stage in the meadow to the first with another background.</summary>
    [Fact(Explicit = true)]
    public void MeasureTheStartOfTheNextStage()
    {
        using var game = new HeroGame(4);
        using var bench = new Bench();
        game.BeginRun();
        bench.Show();
        game.Rescue();
        var begin = Clock.Frame;
        bench.Measure("Hero, the next stage", warmUp: 0, play: () =>
        {
            if (Clock.Frame == begin + 120) Scene.FindComponent<WindowResultHero>()!.continueButton.Clicked.Send();
            if (Clock.Frame == begin + 500) Tell(Message.ToBattle);
        });
    }
}
