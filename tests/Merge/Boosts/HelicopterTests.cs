namespace Merge.Tests;

/// <summary>Tests the helicopter, from its landing on the board until it has flown away.</summary>
public sealed class HelicopterTests : IDisposable
{
    const int FirstHelicopter = 24;
    const double Landing = 5, Flight = 3.2;
    const string Cell = "Slot[1]", Hovering = "Harbour/Helicopter/Place", Panel = "RandomBonus/Panel";

    readonly MainPageScene mainPage = new(FirstHelicopter);

    public HelicopterTests()
    {
        Game.Place(3);
        Play.Wait(Landing);
    }

    MergeGame Game => mainPage.Game;
    DataRandomBonuses Offers => Game.Player.GetDatas<DataRandomBonuses>(ReferenceType.RandomBonuses)!;
    int GoldenBoxes => Game.Slots.Count(slot => slot is { IsEmpty: false, BoxType: UnitBoxType.Gold });
    bool IsOnBoard => Game.Cell(1).UnitId == "units.helicopter";
    static bool IsHovering => Shows(Hovering);

    public void Dispose() => mainPage.Dispose();

    [Fact]
    public void TheHelicopterLandsWaitsLeavesAndReturns()
    {
        Assert.True(IsOnBoard);
        Assert.Single(mainPage.Heard(Message.RandomBonusSpawn));
        Assert.DoesNotContain(Scene.FindComponents<SoundSource>(), source => source is { IsPlaying: true, Clip.Name: "helicopter" });
        Offer("randomBonuses.goldboxes");
        TapCell();
        Tap($"{Panel}/Close");
        Play.Wait(1 + Flight);
        Assert.True(Game.Cell(1).IsEmpty);
        Tap(Hovering);
        Assert.Equal(Page.RandomBonus, CurrentPage);
        Play.Strike(Key.Escape);

        MergeGame.Wait(60);
        Assert.False(Offers.IsActive);
        MergeGame.Wait(Flight);
        Assert.False(IsHovering);
        WaitForNext();
    }

    /// <summary>The player taps one crate after another while the helicopter lands on a berth there. The taps are not meant for it.</summary>
    [Theory]
    [InlineData(0.3)]
    [InlineData(0.6)]
    [InlineData(0.9)]
    public void RegularTapsDoNotOpenALandingHelicopterOrBuyItsOffer(double between)
    {
        Offer("randomBonuses.goldboxes");
        Game.Cell(2).SetUnit("units.helicopter", UnitAction.Generated);
        Play.MoveTo(Play.MiddleOf(Find("Harbour/Board").FindByName("Slot[2]")!));
        for (var end = Clock.Time + 3.4; Clock.Time < end; Play.Wait(between)) Play.Click();
        Assert.Equal(Page.Base, CurrentPage);

        Play.Wait(1);
        Play.Click();
        Play.Frames(2);
        Assert.Equal(Page.RandomBonus, CurrentPage);
        Play.MoveTo(Play.MiddleOf(Find($"{Panel}/Boxes/Buy")));
        Play.Wait(between);
        Play.Click();
        Assert.Equal((Page.RandomBonus, 5), (CurrentPage, Game.Gems.Value));
        Play.Wait(1);
        Play.Click();
        Play.Wait(0.2);
        Assert.Equal(2, Game.Gems.Value);
    }

    /// <summary>This includes buttons that appear at later ranks, and ships, since they can be tapped, too.</summary>
    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1080, 2400)]
    [InlineData(1000, 800)]
    [InlineData(1280, 800)]
    public void TheHoveringHelicopterCoversNoButtonOrShip(int width, int height)
    {
        const double lap = 20;
        Resize(width, height);
        Game.Place(3, 3, 3);
        Game.Board.IncrementSpawns(1);
        foreach (var cell in Game.Slots.Take(3)) cell.SetState(UnitState.Busy);
        Offer("randomBonuses.goldboxes");
        TapCell();
        Tap($"{Panel}/Close");
        Play.Wait(1 + Flight);

        var helicopter = Find(Hovering).Transform;
        Transform[] touched = [helicopter, Find($"{Hovering}/Time").Transform];
        for (var end = Clock.Time + lap; Clock.Time < end; Play.Wait(0.25))
        {
            var others = Scene.FindComponents<Button>(evenInactive: true).Where(button => button.Object.Path.Contains("Harbour/") && !button.Transform.IsBelow(helicopter))
                .Select(button => button.Transform).Concat(Scene.FindComponents<ItemUnitSpawnMergeGames>().Select(ship => ship.icon.Transform));
            Assert.Empty(others.Where(other => touched.Any(part => OnScreen(part).Overlap(OnScreen(other)) is { Width: > 0, Height: > 0 })).Select(covered => covered.Object.Path));
        }
    }

    /// <summary>The purchase also returns the player to the board.</summary>
    [Theory]
    [InlineData("Buy", 4, 2)]
    [InlineData("Ad", 4, 5)]
    public void ADoubleClickOnAnOfferOfBoxesBuysItOnce(string button, int boxes, double gemsLeft)
    {
        Game.Board.IncrementSlots(4);
        Offer("randomBonuses.goldboxes");
        TapCell();
        var point = Play.MiddleOf(Find($"{Panel}/Boxes/{button}"));
        Play.Tap(point);
        Play.Tap(point);
        if (button == "Ad") MainPageScene.Watch(toItsEnd: true);
        Assert.Equal(gemsLeft, Game.Gems.Value);
        Assert.False(IsOnBoard);
        var message = Assert.Single(mainPage.Heard(Message.RequestPage), request => request.Get<Page>(0) == Page.BonusInfo);
        Assert.Equal($"label_goldbox_x{boxes}", message.Get<ReferenceRewardUniversal>(0)!.TextLeft);
        Play.Wait(4);
        Assert.Equal(boxes, GoldenBoxes);
        Assert.False(IsHovering);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheOfferStaysAfterACancelledAdOrWithoutEnoughGems(bool byEscape)
    {
        Game.Board.IncrementSlots(1);
        Offer("randomBonuses.goldboxes");
        Game.Gems.Set(2.0);
        TapCell();
        Tap($"{Panel}/Boxes/Ad");
        MainPageScene.Watch(toItsEnd: false);
        Tap($"{Panel}/Boxes/Buy");
        Assert.Equal(Page.GemShop, CurrentPage);
        Assert.True(IsOnBoard);

        Game.Gems.Set(3.0);
        if (byEscape) Play.Strike(Key.Escape);
        else Tap("GemShop/Panel/Header/ItemHeader/Close");
        Play.Wait(0.3);
        Tap($"{Panel}/Boxes/Buy");
        Play.Wait(4);
        Assert.Equal((0, 4), (Game.Gems.Value, GoldenBoxes));
    }

    [Fact]
    public void TheHelicopterStaysAwayIfTheLevelSettingsDisableIt()
    {
        new ReferenceSettingsLevelHelper().CurrentSettings!.randomBonusActive = false;
        Offers.SetActive(false);
        MergeGame.Wait(10);
        Assert.False(Offers.IsActive);
    }

    [Fact]
    public void BuyingTheEarningBoostStartsIt()
    {
        Offer("randomBonuses.earning");
        TapCell();
        Tap($"{Panel}/Boost/Buy");
        Assert.Equal(300, Game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.earningboost").Left.current, 2f);
        Assert.Equal((2, false), (Game.Gems.Value, IsOnBoard));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterACrashAWaitingHelicopterIsBackAndAHoveringOneIsGone(bool isExpiring)
    {
        mainPage.PassTutorial();
        if (isExpiring) Offers.SetExpiring(true);
        mainPage.Crash();
        Assert.Equal(!isExpiring, IsOnBoard);
        Assert.Equal(!isExpiring, Offers.IsActive);
        if (isExpiring) return;
        Play.Wait(Landing);
        TapCell();
        Tap($"{Panel}/Close");
        Play.Wait(1 + Flight);
        Assert.True(IsHovering);
        Assert.False(IsOnBoard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AHelicopterWhoseOfferWasRemovedByAnUpdateLeavesAndTheNextOneComes(bool isExpiring)
    {
        mainPage.PassTutorial();
        if (isExpiring) Offers.SetExpiring(true);
        Game.ReturnWithLostRecord(Offers.CurrentBonusID);
        Play.Wait(2);
        Assert.False(IsOnBoard);
        WaitForNext();
        Assert.NotNull(Offers.Current);
    }

    static Rectangle OnScreen(Transform thing)
    {
        var (min, max) = (thing.PointToWorld(new(thing.Area.Min, 0)), thing.PointToWorld(new(thing.Area.Max, 0)));
        return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    static void TapCell()
    {
        Play.Tap(Cell);
        Play.Frames(2);
    }

    /// <summary>Waits for the next helicopter, and keeps the board empty so that it can land.</summary>
    void WaitForNext()
    {
        for (var seconds = 0; seconds < 190 && !Offers.IsActive; seconds++)
        {
            foreach (var slot in Game.Slots) slot.SetUnit("", UnitAction.Removed);
            MergeGame.Wait(1);
        }
        Assert.True(Offers.IsActive);
    }

    /// <summary>Sends the helicopter again, with the given offer.</summary>
    void Offer(string id)
    {
        mainPage.PassTutorial();
        Offers.Extract(new(Offers.Serialize()) { ["currentBonusID"] = id });
        Game.Cell(1).SetUnit("", UnitAction.Removed);
        Play.Wait(Flight);
        Offers.SetActive(true);
        Game.Cell(1).SetUnit("units.helicopter", UnitAction.Generated);
        Play.Wait(Landing);
    }
}
