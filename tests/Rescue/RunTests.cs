using static Rescue.Tests.RescueGame;

namespace Rescue.Tests;

public sealed class RunTests : IDisposable
{
    readonly RescueGame game = new(NoTraffic);

    static (int, int)[] Places => [.. Chain.Select(animal => (animal.CurrentStage, animal.CurrentIndex))];

    public void Dispose() => game.Dispose();

    [Fact]
    public void ATapMovesEachAnimalOnePointAndTheOneAcrossTheRoadLooksBack()
    {
        Assert.Equal(["[Player] 4", "[Player] 3", "[Player] 2", "[Player] 1", "[Player] 0"], Chain.Select(animal => animal.Object.Name));
        Begin();
        Play.Tap(new Vector2(300, 1100));
        Play.Wait(3);
        Assert.Equal([(1, 4), (0, 4), (0, 3), (0, 2), (0, 1)], Places);
        Assert.Equal([180, 0, 0, 0, 0], Chain.Select(animal => animal.Heading));
        Assert.Equal(1, game.Resource("points").Value);
    }

    [Fact]
    public void EveryAnimalReportsWhatTheFrontAndTheRearOfTheChainAreDoing()
    {
        Begin();
        var middle = Chain[2];
        Play.Tap(new Vector2(300, 1100));
        Play.Until(() => Chain[^1].CurrentIndex == 1 && Chain[^1].OnTarget);
        Assert.Equal((true, false), (middle.CheckOnTargetNext(), middle.CheckOnTargetPrev()));
        Play.Wait(3);
        Assert.Equal((true, true, false), (middle.CheckOnTargetPrev(), Chain[0].CheckRotationNext(), Chain[0].CheckRotation()));
        Assert.Equal((true, true, false), (Chain[0].CheckStage(0), Chain[0].CheckStageAndIndex(1), Chain[0].CheckInMove(1)));
        HoldUntil(() => Chain[^1].CurrentStage == 1);
        Assert.Equal((false, false, true), (middle.CheckStage(0), middle.CheckStageAndIndex(1), middle.CheckInMove(1)));
    }

    [Fact]
    public void AnimalsDoNotMoveInTheMenuOrSettingsOrByTheKeyPressThatStartsTheRun()
    {
        var before = Places;
        Play.Tap(new Vector2(300, 1100));
        Play.Hold(Key.Space, 1);
        Assert.Equal(Page.GameMode, CurrentPage);
        Tap("Panel/Settings");
        Play.Hold(Key.Space, 1);
        Assert.Equal(before, Places);
    }

    /// <param name="pause">Seconds between the two clicks.</param>
    /// <param name="held">Seconds that the second click takes.</param>
    [Theory]
    [InlineData(0, 0.02)]
    [InlineData(0.15, 0.1)]
    public void TheSecondHalfOfADoubleClickOnStartMovesNoAnimal(double pause, double held)
    {
        var before = Places;
        Play.MoveTo(Play.MiddleOf(Root + "Menu/Start"));
        Play.Wait(1);
        Play.Click();
        Play.Until(() => CurrentPage == Page.GameMode);
        Play.Wait(pause);
        Play.Hold(Key.MouseLeft, held);
        Play.Wait(2);
        Assert.Equal(before, Places);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.1)]
    public void WhoHoldsOrTapsRightAfterStartLeadsTheAnimals(double secondsHeld)
    {
        var before = Places;
        Play.MoveTo(Play.MiddleOf(Root + "Menu/Start"));
        Play.Wait(1);
        Play.Click();
        Play.Until(() => CurrentPage == Page.GameMode);
        for (var passed = 0.0; passed < 1; passed += secondsHeld + 0.1)
        {
            Play.Hold(Key.MouseLeft, secondsHeld);
            Play.Wait(0.1);
        }
        Assert.NotEqual(before, Places);
    }

    [Fact]
    public void WhoClosesTheSettingsWithEscapeLeadsTheAnimalsAtOnce()
    {
        Begin();
        Play.Wait(1);
        var before = Places;
        Tap("Panel/Settings");
        Play.MoveTo(new(300, 1100));
        Play.Wait(0.5);
        Play.Strike(Key.Escape);
        Play.Hold(Key.MouseLeft, 0.1);
        Play.Wait(1);
        Assert.NotEqual(before, Places);
    }

    [Fact]
    public void TheClickThatReturnsToTheWindowMovesNoAnimal()
    {
        Begin();
        Play.Wait(0.5);
        var before = Places;
        Game.Focus(false);
        Play.Wait(1);
        Game.Focus(true);
        Play.Tap(new Vector2(300, 1100));
        Play.Wait(2);
        Assert.Equal(before, Places);
        Play.Tap(new Vector2(300, 1100));
        Play.Wait(2);
        Assert.NotEqual(before, Places);
    }

    [Theory, InlineData(20), InlineData(60), InlineData(144)]
    public void TheChainWalksEquallyFastAtAnyFrameRate(int frameRate)
    {
        Play.FrameRate = frameRate;
        Begin();
        var start = Clock.Time;
        HoldUntil(() => Chain.Count == 8);
        Assert.InRange(Clock.Time - start, 9, 9.4);
    }

    [Fact]
    public void AStrayJoinsAtTheFrontAndTheRunContinuesAfterTheSettings()
    {
        Begin();
        var stray = Level.Strays.First();
        HoldUntil(() => Chain.Count == 6);
        Assert.Equal((stray, 5, 17), (Chain[0], stray.Index, game.Get<DataLong>(ReferenceType.Longs, "longs.progress").Value));
        HoldUntil(() => Chain[^1].CurrentIndex == 2);
        Tap("Panel/Settings");
        foreach (var window in new[] { "Name", "Rate" })
        {
            Tap("Settings/Panel/Switches/More/" + window);
            Tap(window == "Name" ? "EditUserName/Panel/Close" : "RateUs/Panel/Close");
        }
        Tap("Settings/Panel/Close");
        Assert.Equal((Page.GameMode, 2), (CurrentPage, Chain[^1].CurrentIndex));
        HoldUntil(() => CurrentPage == Page.Result);
    }

    [Fact]
    public void AHitEndsTheRunShowsItsScoreAndReducesTheChainToFiveAnimals()
    {
        GoTo(2, animals: 10);
        Begin();
        HoldUntil(() => Chain.Count == 11);
        Play.Wait(0.5);
        var score = game.Resource("points").Value;
        // A stray that has joined is on the vehicles' layer, and is hit all the same.
        Hit(Chain[0]);
        Tap("Panel/Settings");
        Hit(Chain[1]);
        Assert.Equal(Page.Settings, CurrentPage);
        Tap("Settings/Panel/Close");
        Assert.True(Shows("Fail/Place/Paper/Crown"));
        Assert.Equal(($"{score}", "New record!", 0), (TextOf("Fail/Place/Paper/Score"), TextOf("Fail/Place/Paper/Best"), game.Resource("points").Value));
        Leave();
        Assert.Equal((5, 5, 1), (Chain.Count, Level.GetNeutralCount(0), Levels.Current));
        Begin();
        Hit(Chain[0]);
        Assert.Equal(score, game.Resource("points.best").Value);
        Assert.Equal((false, $"Best {score}"), (Shows("Fail/Place/Paper/Crown"), TextOf("Fail/Place/Paper/Best")));
        // This time the level stays, and the new chain finds its points free.
        Leave();
        Begin();
        HoldUntil(() => CurrentPage == Page.Result);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void OnlyAScoreAboveTheBestIsANewRecord()
    {
        Begin();
        HoldUntil(() => CurrentPage == Page.Result);
        Assert.Equal(("45", "Points", "New record!", true), EndOf("Result/Paper/"));
        Leave();
        Begin();
        Hit(Chain[0]);
        Assert.Equal(("45", "Points", "Best 45", false), EndOf("Fail/Place/Paper/"));

        static (string, string, string, bool) EndOf(string paper) =>
            (TextOf(paper + "Score"), TextOf(paper + "Unit"), TextOf(paper + "Best"), Shows(paper + "Crown"));
    }

    [Fact]
    public void TheFirstHitInTheFirstLevelOnlySendsTheAnimalsBackBeforeTheRoad()
    {
        Begin();
        HoldUntil(() => Chain.Count == 6);
        HoldUntil(() => Chain[1].CurrentStage == 2);
        var score = game.Resource("points").Value;
        Hit(Chain[0]);
        Play.Wait(4);
        Assert.Equal((Page.GameMode, 5), (CurrentPage, game.Resource("points").Value));
        Assert.InRange(score, 5, double.MaxValue);
        Assert.Equal([(1, 5), (1, 4), (1, 3), (1, 2), (1, 1), (1, 0)], Places);
        HoldUntil(() => Chain.Count == 7);
        Hit(Chain[0]);
        Assert.Equal(Page.Fail, CurrentPage);
    }

    [Fact]
    public void OpeningTheSettingsInTheMenuDoesNotReplaceTheAnimals()
    {
        UnitResque[] waiting = [.. Chain];
        Tell(Message.RequestPage, Page.Settings);
        Tell(Message.RequestPage, Page.Base);
        Play.Wait(1);
        Assert.Equal(waiting, Chain);
    }

    [Fact]
    public void EscapeOpensTheMenuAndTheRunCanContinueFromThere()
    {
        Begin();
        HoldUntil(() => Chain.Count == 6);
        HoldUntil(() => Chain[0].CurrentStage == 2);
        var score = game.Resource("points").Value;
        Play.Strike(Key.Escape);
        Hit(Chain[0]);
        Play.Wait(2);
        Assert.Equal((Page.Base, "Onward!", false), (CurrentPage, TextOf("Menu/Next/Label"), Shows("Menu/Start")));
        var before = Places;
        var view = Camera.Main!.Transform.Position;
        Begin();
        Play.Wait(1);
        Assert.Equal((Page.GameMode, 17), (CurrentPage, game.Get<DataLong>(ReferenceType.Longs, "longs.progress").Value));
        Assert.Equal(before, Places);
        // The camera still looks at the road that they are crossing.
        Assert.Equal(0, Vector3.Distance(view, Camera.Main.Transform.Position), 0.1f);
        HoldUntil(() => CurrentPage == Page.Result);
        Assert.Equal(45, game.Resource("points").Value);
    }

    [Fact]
    public void AfterARestartOfTheGameTheLevelBeginsAgainWithTheChainAndScoreFromItsStart()
    {
        Begin();
        HoldUntil(() => CurrentPage == Page.Result);
        Leave();
        // The menu offers to go on, also after a look at another page.
        Tap("Panel/Settings");
        Tap("Settings/Panel/Close");
        Assert.True(Shows("Menu/Next"));
        Begin();
        HoldUntil(() => Chain.Count == 12);
        game.Return();
        Play.Wait(1);
        Assert.Equal((10, 45, true), (Chain.Count, game.Resource("points").Value, Shows("Menu/Next")));
        Begin();
        Hit(Chain[0]);
        game.Return();
        Play.Wait(1);
        Assert.Equal((5, 0, 45, false), (Chain.Count, game.Resource("points").Value, game.Resource("points.best").Value, Shows("Menu/Next")));
    }

    [Fact]
    public void TheStarsOfAWinAreCountedWhenTheyLandAndWhenThePlayerLeavesEarlier()
    {
        Begin();
        HoldUntil(() => CurrentPage == Page.Result);
        var earned = game.Resource("money").Value;
        Assert.Equal($"{earned - 100}", TextOf("Panel/Stars/Label"));
        Play.Wait(2);
        Assert.Equal($"{earned}", TextOf("Panel/Stars/Label"));
        Leave();
        Begin();
        HoldUntil(() => CurrentPage == Page.Result);
        Leave();
        Assert.Equal($"{game.Resource("money").Value}", TextOf("Panel/Stars/Label"));
    }

    [Fact]
    public void AWinIsPaidOnceAndSavedEvenIfTheGameCrashesOnTheResultPage()
    {
        Begin();
        var stars = Level.Object.GetAllBelow<RoadCoin>().Sum(coin => Enumerable.Range(0, 6).Count(stage => Level.GetLastBlock(stage)!.Position.Z < coin.Transform.Position.Z) + 4);
        HoldUntil(() => CurrentPage == Page.Result);
        Assert.Equal("Animals rescued: 10", TextOf("Warnings/Toast/Label"));
        Hit(Chain[0]);
        Tap("Panel/Settings");
        Tap("Settings/Panel/Close");
        Assert.Equal((Page.Result, "45"), (CurrentPage, TextOf("Result/Paper/Score")));
        game.Crash();
        Assert.Equal((1, 100 + stars), (Levels.Current, game.Resource("money").Value));
    }

    [Fact]
    public void TheOpenResultMovesToTheSideWhenTheWindowBecomesWide()
    {
        Begin();
        HoldUntil(() => CurrentPage == Page.Result);
        Play.Wait(1);
        Resize(1280, 800);
        Assert.InRange(Play.MiddleOf(Find("Result/Paper")).X, 900, 1100);
    }

    [Fact]
    public void TheSoundOfAPointHasOnlyEightPitches()
    {
        Begin();
        for (var point = 0; point < 30; point++) Controller.IncrementPoints();
        var notes = Scene.FindComponents<SoundSource>().Select(source => source.Clip).Where(clip => clip?.Name.Contains("across") == true);
        Assert.Equal(8, notes.Distinct().Count());
    }

    [Fact]
    public void TheCameraZoomsInGraduallyAfterItWasZoomedOut()
    {
        var rig = Controller.Object.GetBelow<CameraSystemResque>()!;
        var eye = rig.Camera!.Transform;
        rig.StartZoom();
        Assert.Equal(-10, eye.LocalPosition.Z);
        rig.SetZoom(reverse: false);
        Play.Wait(1.5);
        Assert.Equal(-5, eye.LocalPosition.Z, 0.2);
        Play.Wait(1.6);
        Assert.Equal(Vector3.Zero, eye.LocalPosition);
    }

    [Fact]
    public void AnimalsReachEveryPointEvenInLongFrames()
    {
        Begin();
        Play.Hold(Key.Space);
        RunningGame.Wait(90);
        Assert.Equal(Page.Result, CurrentPage);
    }

    [Theory, InlineData(6, false, 0), InlineData(7, false, 1), InlineData(7, true, 0)]
    public void ReturningToTheMenuCountsTowardsTheNextAdvertFromTheSeventhLevelOn(int level, bool skipsAdvert, long breaks)
    {
        GoTo(level);
        Tell(Message.ToHangar, skipsAdvert);
        Assert.Equal(breaks, game.Get<DataLong>(ReferenceType.Longs, "longs.ads.currentrequestnumber").Value);
    }
}
