namespace Farm.Tests;

/// <summary>Tests taps on plots, and what plots show.</summary>
public class PlotTests : GardenTest
{
    /// <summary>Path of the first plot.</summary>
    const string First = "Garden/Plots/Slot_0/";

    [Fact]
    public void TappingAnEmptyPlotOffersPlantsOnlyIfThePlotIsAffordable()
    {
        var requests = Listen(Message.RequestPage);
        TapPlot(1);
        Assert.Equal((0, 1), (requests().Count, game.Farm.TotalSwipes));
        Assert.Equal(("image_slot_unlocked", "image_slot_locked"), (GroundOf(0), GroundOf(1)));

        Request(Page.Plant);
        TapPlot(0);
        Assert.Equal((Page.Plant, "image_slot_locked"), (CurrentPage, GroundOf(0)));

        Request(Page.Base);
        TapPlot(0);
        Assert.Equal([Page.PickPlant, game.Plot(0)], requests()[^1]);
    }

    [Fact]
    public void GoldIsShownOnItsPlotUntilATapCollectsIt()
    {
        var plot = game.Plant(0, seeds: 4);
        Play.Wait(1);
        Assert.Equal((true, false), (Shows(First + "Income/Bar"), Shows(First + "Income/Tag/Coin")));
        Assert.Equal(0.55, Slot(0).incomeProgressBar.Amount, 0.02);

        Play.Wait(1.1);
        var waiting = plot.IncomeReady;
        Assert.Equal(($"{waiting}", true, false), (TextOf(First + "Income/Tag/Amount"), Shows(First + "Income/Tag/Coin"), Shows(First + "Income/Bar")));

        TapPlot(0);
        Assert.Equal((waiting, $"{waiting}", false), (game.Gold.Value, TextOf("ResourceBar/Gold/Amount"), Shows(First + "Income/Tag")));
        Assert.Equal((2, 3), (Thing("ResourceBar/Gold/Coins").Transform.Children.Count, Slot(0).harvestParent.Children.Count));
        Play.Wait(1);
        Assert.Equal((1, 2), (Thing("ResourceBar/Gold/Coins").Transform.Children.Count, Slot(0).harvestParent.Children.Count));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void ASwipeCollectsFromEachPlotThatItCrossesAndADoubleClickOnlyOnce()
    {
        FillGarden();
        Play.Wait(3);
        var collected = Listen(Message.IncomeCollected);
        Play.Drag(PlaceOf(3), PlaceOf(5), frames: 20);
        Assert.Superset(new HashSet<ItemSlot?> { Slot(3), Slot(4), Slot(5) }, collected().Select(told => told.Get<ItemSlot>(0)).ToHashSet());

        var before = collected().Count;
        TapPlot(0);
        Play.Click();
        Assert.Equal(before + 1, collected().Count);
        Assert.False(Shows(First + "Income/Bar"));
    }

    [Theory, InlineData(10), InlineData(20), InlineData(60)]
    public void AQuickSwipeCollectsFromEachPlotOnItsWayAtAnyFrameRate(int frameRate)
    {
        FillGarden();
        Play.Wait(3);
        Play.FrameRate = frameRate;
        var collected = Listen(Message.IncomeCollected);
        var (start, end, frames) = (PlaceOf(3), PlaceOf(5), frameRate / 10);
        Play.Press(start);
        for (var frame = 1; frame < frames; frame++) Play.MoveTo(Vector2.Lerp(start, end, (float)frame / frames));
        // The finger leaves the screen in the frame in which it arrives.
        InputState.Move(end);
        Play.Release();
        Assert.Superset(new HashSet<ItemSlot?> { Slot(3), Slot(4), Slot(5) }, collected().Select(told => told.Get<ItemSlot>(0)).ToHashSet());
    }

    [Theory]
    [InlineData(0, 23, 1e9, 24)]
    [InlineData(1, 23, 1e9, 30)]
    [InlineData(1, 20, 1e9, 30)]
    [InlineData(1, 20, 40, 20)]
    [InlineData(2, 5, 1e9, 25)]
    [InlineData(2, 1, 17, 4)]
    [InlineData(2, 5, 0, 5)]
    [InlineData(3, 23, 1e9, 24)]
    public void ATapBuysTheNumberOfSeedlingsChosenWithTheCountButton(int countPresses, int seeds, double gold, int after)
    {
        Graduate();
        var plot = game.Plant(0, seeds);
        game.Gold.Set(gold);
        Tap("CornerLeft/Mode");
        for (var i = 0; i < countPresses; i++) Tap("CornerLeft/Count");
        var price = TextOf(First + "Seeds/Price");
        Assert.Equal(after > seeds ? Color.White : Slot(0).dear, Slot(0).priceLabel.Color);

        TapPlot(0);
        Assert.Equal((after, $"{after}"), (plot.SeedsCount, TextOf(First + "Seeds/Count")));
        Assert.Equal(after > seeds ? price : "0", (gold - game.Gold.Value).ToFormatNumberFarm(3));
    }

    [Fact]
    public void AfterTheLastMilestoneTheLargestCountBuysAllSeedlingsThatTheGoldPaysFor()
    {
        Graduate();
        var plot = game.Plant(0, LastMilestone);
        game.Gold.Set(plot.AddSeedsPrice(game.Player, 7) * 1.01);
        Tap("CornerLeft/Mode");
        Tap("CornerLeft/Count");
        Tap("CornerLeft/Count");
        Play.Wait(3);
        Assert.Equal(("+7", 1), (TextOf(First + "Seeds/Count"), Slot(0).bar.Amount));
        Play.Wait(1);
        TapPlot(0);
        Assert.Equal((LastMilestone + 7).ToFormatNumberSimple(), TextOf(First + "Seeds/Count"));
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void HoldingThePointerOnAPlotBuysSeedlingsFasterAndFasterEvenIfItWasPressedOnAnother(int frameRate)
    {
        Graduate();
        var (first, second) = (game.Plant(0), game.Plant(2));
        game.Gold.Set(1e12);
        Tap("CornerLeft/Mode");
        Play.FrameRate = frameRate;
        Play.Press(PlaceOf(0));
        Play.Wait(0.4);
        Assert.Equal(2, first.SeedsCount);

        Play.MoveTo(PlaceOf(2));
        Play.Wait(1.1);
        Play.Release();
        Play.Wait(2);
        Assert.Equal((2, 6), (first.SeedsCount, second.SeedsCount));
    }

    [Fact]
    public void TheGroundDependsOnThePlantAndItsLevelAndIsEmptyInTheNextSeason()
    {
        game.Plant(0, plant: "radish");
        game.Plant(4, plant: "lotusFrog");
        Assert.Equal(("image_bed_0", "image_pound"), (GroundOf(0), GroundOf(4)));
        game.Card("radish").UpgradeNTimes(game.Card("radish").PartsCount);
        game.Card("radish").CheckLevel();
        Assert.Equal(("image_bed_1", true), (GroundOf(0), Shows(First + "Bed/Back/Left")));

        game.EndSeason();
        Play.Frames(1);
        Assert.Equal(("image_slot_unlocked", false, true), (GroundOf(0), Shows(First + "Bed/Back/Left"), Shows(First + "Empty")));
        Assert.Empty(Slot(0).animations.plantsParent.Children);
    }

    [Fact]
    public void InTheSunATappedPlantHopsAtNormalSpeedAndNoCoinFliesToTheResourceBar()
    {
        game.Plant(3, automated: true, plant: "aubergwin");
        game.Weather("sun").Activate();
        MonoBehaviourBase.Tweener!.GlobalTimeScale(3);
        FarmGame.Jump(20);
        TapPlot(3);
        Play.Wait(0.18);
        Assert.Single(Slot(3).animations.Items, pair => pair.plant.Transform.Offset.Y > 75);
        Assert.Single(Thing("ResourceBar/Gold/Coins").Transform.Children);
        Play.Wait(0.3);
        Assert.All(Slot(3).animations.Items, pair => Assert.Equal((0, 0.6f), (pair.plant.Transform.Offset.Y, pair.shadow.Color.A)));
    }

    [Fact]
    public void AFullGardenAllocatesLittleMemoryPerFrame()
    {
        FillGarden();
        game.Weather("sun").Activate();
        Play.Wait(12);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        Play.Frames(600);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - bytes) / 600, 0, 2000);
    }

    /// <summary>Returns the name of the picture of a plot's ground.</summary>
    static string GroundOf(int plot) => Path.GetFileName(Slot(plot).ground.Picture!.Name);
}
