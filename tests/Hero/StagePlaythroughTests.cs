namespace Hero.Tests;

/// <summary>Plays all stages with taps only, without any weapons from the tower.</summary>
public class StagePlaythroughTests
{
    public static TheoryData<int> All => [.. Enumerable.Range(1, 34)];

    [Theory, MemberData(nameof(All))]
    public void ACarefulPlayerCanFinishTheStageFromEveryCheckpoint(int stage) => FinishFromEveryCheckpoint(stage, rate: stage <= 3 ? 3 : 5, slip: 0);

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void TheFirstThreeStagesCanBeFinishedWithTapsThatAreATenthOfASecondOff(int stage) => FinishFromEveryCheckpoint(stage, rate: 3, slip: 0.1f);

    [Theory, MemberData(nameof(All))]
    public void AHeroWhoNeverDashesStaysSafeAtEveryCheckpoint(int stage)
    {
        using var game = new HeroGame(2);
        Begin(game, stage, order: -1);
        var enemies = Scene.FindComponents<Enemy>();
        foreach (var point in Scene.FindComponents<StageCheckPoint>())
        {
            game.Hero.PutAt(point.Position);
            Play.Wait(5);
            Assert.Equal((Page.GameMode, false), (CurrentPage, game.Hero.IsDead));
            Assert.Equal(point.Position.X, game.Place.X, 0.01);
        }
        // The stage must not change while the player waits: no enemy may fall off its island or touch a mill.
        Assert.DoesNotContain(enemies, enemy => enemy.IsDead);
        Assert.All(Scene.FindComponents<EnemyBombExplosionZoneController>(), fuse => Assert.False(fuse.IsArmed));
    }

    /// <summary>Plays each stage except the first twice, tapping at a constant rate.</summary>
    [Fact]
    public void TappingWithoutLookingRarelyWinsAStage()
    {
        using var game = new HeroGame(2);
        var wins = 0;
        foreach (var stage in Enumerable.Range(2, 33))
            foreach (var rate in (int[])[5, 7])
            {
                Begin(game, stage, order: -1);
                for (var next = Clock.Time; CurrentPage != Page.Result && !game.Hero.IsDead; Play.Frames(1))
                {
                    if (Clock.Time < next || !game.Hero.CanMove) continue;
                    next += 1.0 / rate;
                    HeroGame.Tap();
                }
                if (CurrentPage == Page.Result) wins++;
            }
        Assert.InRange(wins, 0, 8);
    }

    static void FinishFromEveryCheckpoint(int stage, float rate, float slip)
    {
        using var game = new HeroGame(2);
        Begin(game, stage, order: -1);
        foreach (var order in Scene.FindComponents<StageCheckPoint>().ConvertAll(point => point.order))
        {
            Begin(game, stage, order);
            Assert.True(new SimulatedPlayer(game, rate, slip).Finishes(), $"From checkpoint {order} he came to grief at {game.Place - Scene.Find($"stage.{stage}")!.Transform.Position.AsVector2()}");
        }
        Assert.Empty(game.Complaints);
    }

    /// <summary>Starts a run at a checkpoint. After a death, first waits until the offer to continue is open.</summary>
    static void Begin(HeroGame game, int stage, long order)
    {
        if (game.Hero.IsDead) Play.Until(() => CurrentPage == Page.BattleContinue);
        game.GoToStage(stage);
        game.BeginRun();
        game.Hero.PutAt(Scene.FindComponents<StageCheckPoint>().Single(point => point.order == order).Position);
    }
}
