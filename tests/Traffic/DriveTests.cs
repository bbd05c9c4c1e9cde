using static Traffic.Tests.TrafficGame;

namespace Traffic.Tests;

public sealed class DriveTests : IDisposable
{
    readonly TrafficGame game = new();

    public void Dispose() => game.Dispose();

    int Requests(Page page) => game.Hub.Heard.Count(heard => heard.Message == Message.RequestPage && heard.Parameters.Get<Page>(0) == page);

    [Theory, InlineData(15, 0), InlineData(20, 1), InlineData(21, 0), InlineData(25, 1)]
    public void EveryFifthLevelFromTheTwentiethOnAsksForARating(long finished, int asked)
    {
        game.Player.GetDatas<DataLevels>(ReferenceType.Scenes)!.Current = finished;
        new RateUsHelperPomberly().Init(game.Player);
        Play.Frames(2);
        Assert.Equal(asked, Requests(Page.RateUs));
    }

    [Theory, InlineData(30), InlineData(60), InlineData(144)]
    public void TheCarPicksUpItsPassengerAcceleratesAndSlowsDownWhenReleased(int frameRate)
    {
        Play.FrameRate = frameRate;
        DriveAlone(0.4f);
        Assert.False(Level.Passenger!.Active);
        Assert.InRange(Car.rigidbody.Velocity.Z, 11, 12.01);
        Play.Wait(1);
        Assert.Equal(3, Car.rigidbody.Velocity.Z, 0.05);
        Assert.Equal(Car.DistancePercent, Find("Drive/Bar").Get<Slider>()!.Value);
    }

    [Fact]
    public void ACrashOpensTheFailPageOnceAndTheNextTryStartsAtThePassengersStop()
    {
        GoToLevel(1);
        DriveAlone(0.4f);
        var (level, driven) = (Level, game.Resource("scores").Value);
        Bump();
        Bump();
        Assert.Equal((1, 0, driven), (Requests(Page.Fail), game.Resource("scores").Value, game.Resource("scores.best").Value));
        Assert.InRange(driven, 21, double.MaxValue);
        Assert.Null(Scene.Find(Root + Fail + "Revive"));

        Play.Strike(Key.Escape);
        Play.Wait(0.2);
        Assert.Same(level, Level);
        Assert.Equal(Level.PlayerSpawn!.Way.GetByType(WaypointType.Stop)!.Position.Z, Car.Transform.Position.Z, 0.01);
        DriveAlone();
        Bump();
        Assert.Equal((Page.Result, 1), (CurrentPage, Requests(Page.Fail)));

        Play.Strike(Key.Escape);
        Play.Wait(0.2);
        DriveAlone(0.4f);
        Assert.False(Level.Passenger!.Active);
    }

    [Fact]
    public void TheFirstCrashInTheFirstLevelDoesNotEndTheDrive()
    {
        DriveAlone(0.5f);
        var place = Car.Transform.Position.Z;
        Bump();
        Play.Wait(1.5);
        Assert.Equal((Page.GameMode, false, true), (CurrentPage, Car.IsCrashed, Car.CanMove));
        Assert.InRange(place - Car.Transform.Position.Z, 0, 25);
        Bump();
        Assert.Equal(Page.Fail, CurrentPage);
    }

    [Fact]
    public void EscapeOpensTheMenuAndTheDriveCanContinueFromAWaypoint()
    {
        GoToLevel(1);
        DriveAlone(0.5f);
        Level.NearMissCount = 1;
        var place = Car.Transform.Position.Z;
        Play.Strike(Key.Escape);
        Play.Wait(3);
        var waiting = Car.Transform.Position.Z;
        Assert.Equal((Page.Base, true), (CurrentPage, Shows(Menu + "Head")));
        Assert.InRange(place - waiting, 0, 25);
        Assert.Contains(Level.PlayerSpawn!.Way.Waypoints, point => Math.Abs(point.Position.Z - waiting) < 0.1);
        Play.Hold(Key.Space);
        Play.Until(() => CurrentPage == Page.Result, 20);
        Assert.Equal(1, Level.NearMissCount);
    }

    [Fact]
    public void AWatchedVideoContinuesTheDriveAfterACrashInTheSecondHalf()
    {
        GoToLevel(1);
        DriveAlone(0.6f);
        Bump();
        Assert.Null(Scene.Find(Root + Fail + "Buttons/Place/Again"));
        Tap(Fail + "Revive");
        Play.Wait(6); // The time to accept the offer stands still.
        game.Ads.End!(false);
        Assert.Equal(Page.Fail, CurrentPage);
        Tap(Fail + "Revive");
        game.Ads.End!(true);
        Assert.Equal((Page.GameMode, false), (CurrentPage, Car.IsCrashed));
        // The bar shows the share of the whole road, not of the rest after the crash.
        Play.Wait(0.2);
        Assert.InRange(Find("Drive/Bar").Get<Slider>()!.Value, 0.5, 0.8);
        // A ring marks the place of each revival, and is gone before the end.
        Play.Wait(2);
        Bump();
        Tap(Fail + "Revive");
        game.Ads.End!(true);
        Play.Wait(0.5);
        Assert.InRange(Scene.Find("field/Ring")!.Transform.LocalScale.X, 0.5, 1.2);
        Play.Until(() => CurrentPage == Page.Result, 30);
        Assert.Equal(0, Scene.Find("field/Ring")!.Transform.LocalScale.X);
    }

    [Theory, InlineData(0.5f, "50%", false), InlineData(0.51f, "51%", true), InlineData(0.625f, "62%", true)]
    public void TheOfferToContinueAppearsInTheSecondHalfAndLastsFiveSeconds(float share, string text, bool offered)
    {
        Tell(Message.RequestPage, Page.Fail, share);
        Play.Wait(4.8);
        Assert.StartsWith(text, TextOf(Fail + "Way"));
        Assert.Equal(offered, Scene.Find(Root + Fail + "Revive") != null);
        Play.Wait(0.4);
        Assert.Null(Scene.Find(Root + Fail + "Revive"));
        Assert.True(Play.CanTap(Find(Fail + "Buttons/Place/Again")));
    }

    [Theory, InlineData(true, 240), InlineData(false, 120)]
    public void TheRewardOfALevelIsPaidOnceAndDoubledOnlyForAWatchedVideo(bool watched, double paid)
    {
        Level.NearMissCount = 2;
        DriveAlone();
        Tap(Result + "Buttons/Double");
        Tap(Result + "Buttons/Collect");
        game.Ads.End!(watched);
        Scene.FindComponent<WindowResultTraffic>(evenInactive: true)!.OnOkClick();
        Assert.Equal([watched, BattleResult.Victory], game.Hub.Heard.Single(heard => heard.Message == Message.ToHangar).Parameters);
        Play.Frames(1);
        game.Crash();
        Assert.Equal((1, paid, "Level 2"), (Levels.Current, game.Money.Value, TextOf(Menu + "Head/Stage")));
    }

    [Theory]
    [InlineData(null, false), InlineData(null, true), InlineData("Collect", false), InlineData("Collect", true), InlineData("Double", true)]
    public void AWinIsPaidOnceEvenIfTheGameIsClosedOrKilled(string? button, bool isKilled)
    {
        Level.NearMissCount = 2;
        DriveAlone();
        if (button != null) Tap(Result + "Buttons/" + button);
        for (var start = 0; start < 2; start++)
        {
            if (isKilled) game.Crash();
            else game.Return();
            Assert.Equal((1, 120), (Levels.Current, game.Money.Value));
            Assert.StartsWith("stages.1", Level.Object.Name);
        }
    }

    [Theory, InlineData(130, 7, 91), InlineData(125, 1, 12), InlineData(135, 1, 14), InlineData(125, 0, 0)]
    public void EachNearMissAddsATenthOfTheReward(double reward, int count, double bonus)
    {
        Level.StartGame(new() { amount = reward });
        Level.NearMissCount = count;
        Assert.Equal(bonus, Level.RewardNearMiss.amount);
    }

    [Fact]
    public void NearMissesAreAnnouncedAndACrashStopsTheTrafficOnItsRoadOnly()
    {
        GoToLevel(29);
        Assert.True(new SimulatedPlayer(isCareful: true).Drive());
        var announced = game.Hub.Heard.FindAll(heard => heard.Message == Message.Annoncement);
        Assert.Empty(Scene.FindComponents<WindowAnnoncement>(evenInactive: true));
        Assert.Equal((Level.NearMissCount, 13.0), (announced.Count, announced[0].Parameters.Get<double>(0)));

        // Repeated until there is a crash, since even a reckless driver sometimes wins.
        do
        {
            Play.Strike(Key.Escape);
            GoToLevel(29);
        }
        while (new SimulatedPlayer(isCareful: false).Drive());
        var road = Level.Traffic.First(spawn => spawn.Spawned.Any(vehicle => vehicle.IsCrashed));
        Level.DeleteCrashes();
        RunningGame.Wait(25);
        Assert.Empty(road.Spawned);
        Assert.Contains(Level.Traffic, spawn => spawn.Spawned.Any(vehicle => vehicle.CanMove));
    }

    [Fact]
    public void TheResultOffersTheGarageTwiceAndThenEveryThirdTime()
    {
        game.Money.Set(1000);
        var offers = "";
        for (var i = 0; i < 6; i++)
        {
            Tell(Message.RequestPage, Page.Result, Level);
            offers += Scene.Find(Root + Result + "Buttons/Garage") != null ? "g" : "x";
            Tell(Message.RequestPage, Page.Base);
        }
        Assert.Equal("ggxxgx", offers);
        game.Money.Set(0);
        Tell(Message.RequestPage, Page.Result, Level);
        Tell(Message.RequestPage, Page.Base);
        game.Money.Set(225);
        DriveAlone();
        Tap(Result + "Buttons/Garage");
        var fare = ((ReferenceLevel)Levels.PreviousLevel!.Reference!).reward.amount;
        Assert.Equal((Page.Shop, 8, 225 + fare), (CurrentPage, Levels.Current, game.Money.Value));
    }

    [Theory, InlineData(true, Page.Shop), InlineData(false, Page.RemoveAds)]
    public void TheOfferToRemoveAdvertsDoesNotReplaceTheGarage(bool toGarage, Page expected)
    {
        game.Money.Set(1000);
        DriveAlone();
        if (toGarage) Tap(Result + "Buttons/Garage");
        else Play.Strike(Key.Escape);
        Controller.interstialAdsHelper.OnPayAds(true);
        Play.Wait(0.4);
        Assert.Equal(expected, CurrentPage);
    }

    [Fact]
    public void WhoOwnsAllVehiclesIsOfferedNoVideoForCoins()
    {
        foreach (var vehicle in Units.Vehicles) vehicle.SetBought(true);
        DriveAlone();
        Assert.False(Shows(Result + "Buttons/Double"));
        Assert.Equal(Display.Size.X / 2, Play.MiddleOf(Find(Result + "Buttons/Collect")).X, 1f);
    }

    [Fact]
    public void TheClickThatReturnsToTheMenuOnlyPressesButtons()
    {
        Return(Display.Size / 2);
        Assert.Equal(Page.Base, CurrentPage);
        Return(Play.MiddleOf(Find(Menu + "Left/Garage")));
        Assert.Equal(Page.Shop, CurrentPage);
        Escape();
        Play.Tap(Display.Size / 2);
        Assert.Equal(Page.GameMode, CurrentPage);

        static void Return(Vector2 place)
        {
            Game.Focus(false);
            Play.Wait(1);
            Game.Focus(true);
            Play.Tap(place);
            Play.Wait(0.5);
        }
    }

    [Fact]
    public void TheNumberOfALateLevelIsWrittenLikeAnyOther()
    {
        GoToLevel(21_999);
        Assert.Equal("Level 22,000", TextOf(Menu + "Head/Stage"));
        Assert.Equal(("22,000", "22,001"), (Thing("Drive/Bar/This/Number").Get<Label>()!.Text, Thing("Drive/Bar/Next/Number").Get<Label>()!.Text));
    }

    [Theory, InlineData(9, 1), InlineData(10, 2)]
    public void LateLevelsCountTwiceTowardsTheNextInterstitialAdvert(int finished, int breaks)
    {
        GoToLevel(finished);
        var count = game.Get<DataLong>(ReferenceType.Longs, "longs.ads.currentrequestnumber");
        var before = count.Value;
        DriveAlone();
        Play.Strike(Key.Escape);
        Assert.Equal(breaks, count.Value - before);
    }

    [Theory, InlineData(24, true, Page.RateUs), InlineData(24, false, Page.Base), InlineData(23, true, Page.Base)]
    public void TheRatingPageOpensAfterEveryFifthLateLevelUnlessAnAdvertMayFollow(int finished, bool doubled, Page expected)
    {
        GoToLevel(finished);
        DriveAlone();
        Tap(Result + (doubled ? "Buttons/Double" : "Buttons/Collect"));
        if (doubled) game.Ads.End!(true);
        Play.Wait(3);
        Assert.Equal(expected, CurrentPage);
    }

    [Fact]
    public void TheNearMissLabelFadesAndIsReplacedByTheNextOneOrHiddenByACrash()
    {
        GoToLevel(1);
        DriveAlone(0.2f);
        var panel = Scene.FindComponent<PanelMainTraffic>()!;
        Tell(Message.Annoncement, 10.0, "Close!", Car.Transform);
        Play.Wait(0.75 + 0.75 / 2);
        Assert.Equal(0.5, panel.nearMissCanvasGroup.Opacity, 0.06);

        Tell(Message.Annoncement, 7.0, "Close!", Car.Transform);
        Play.Wait(0.7);
        Assert.Equal(("+7", 1), (panel.nearMissValue.Text, panel.nearMissCanvasGroup.Opacity));
        Bump();
        Assert.Equal(0, panel.nearMissCanvasGroup.Opacity);
    }

    [Fact]
    public void TheButtonsToRemoveAdvertsAndToRateDisappearOnceThatIsDone()
    {
        GoToLevel(1);
        Find(Menu + "Right/Later/NoAds");
        Tap(Menu + "Corner/Settings");
        game.Get<DataPurchase>(ReferenceType.Purchases, "purchases.adsremove").Final(game.Player, "receipt");
        Assert.False(Shows("Settings/Panel/Buttons/NoAds"));
        Find("Settings/Panel/Buttons/Rate");
        game.Get<DataBool>(ReferenceType.Bools, "bools.rateUs").Set(true);
        Assert.False(Shows("Settings/Panel/Buttons/Rate"));
        Play.Strike(Key.Escape);
        Assert.Null(Scene.Find(Root + Menu + "Right/Later/NoAds"));
    }
}
