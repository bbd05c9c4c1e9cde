namespace Hero.Tests;

/// <summary>Checks that there is ground below every wall that the hero has to climb. Without it he would slip off when he stops there.</summary>
public class WallLandingTests
{
    /// <summary>Height in metres from which the hero can't land on top of an island, and has to climb its side.</summary>
    const float Wall = 2.9f;

    /// <summary>Widest gap in metres that one dash crosses.</summary>
    const float OneDash = 3.1f;

    const float Reach = 12;

    [Theory, MemberData(nameof(StagePlaythroughTests.All), MemberType = typeof(StagePlaythroughTests))]
    public void AHeroWhoStopsAtAWallHasGroundBelowHim(int stage)
    {
        using var game = new HeroGame(2);
        game.GoToStage(stage);
        game.BeginRun();
        foreach (var danger in Scene.FindComponents<Enemy>().Concat<Component>(Scene.FindComponents<Mill>()).Concat(Scene.FindComponents<EnemyBomb>())) danger.Object.Destroy();
        var lands = Scene.FindComponents<Collider2D>().FindAll(static box => box.Object.Tag == Tags.Island);
        var lost = new List<string>();
        foreach (var land in lands)
            foreach (var wall in lands.Where(wall => LeadsUp(land, wall)))
                foreach (var phase in (double[])[0.4, 0.6, 0.9])
                {
                    game.Hero.Initialize();
                    game.Hero.ShowHero();
                    game.Hero.PutAt(new(Area(land).Right - 0.5f, Area(land).Top + 1.2f, 0));
                    Play.Wait(phase);
                    game.Hero.PerformMovement();
                    Play.Wait(2);
                    if (!lands.Exists(ground => IsUnder(game, Area(ground)))) lost.Add($"before {wall.Transform.Position.X - Scene.Find($"stage.{stage}")!.Transform.Position.X:0.0}");
                }
        Assert.Empty(lost.Distinct());
    }

    static bool LeadsUp(Collider2D land, Collider2D wall)
    {
        var (from, to) = (Area(land), Area(wall));
        return to.Left - from.Right is > 1 and < OneDash && to.Top - from.Top is > Wall and < Reach && to.Bottom < from.Top + 5;
    }

    static bool IsUnder(HeroGame game, (float Left, float Right, float Bottom, float Top) ground) =>
        ground.Left < game.Place.X + 0.8f && ground.Right > game.Place.X - 0.8f && ground.Top < game.Place.Y;

    static (float Left, float Right, float Bottom, float Top) Area(Collider2D box)
    {
        var middle = box.Transform.PointToWorld(new(box.Centre, 0));
        return (middle.X - box.Size.X / 2, middle.X + box.Size.X / 2, middle.Y - box.Size.Y / 2, middle.Y + box.Size.Y / 2);
    }
}
