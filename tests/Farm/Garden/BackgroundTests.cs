/*
 * Plays scenes around the plots on a real screen, through taps, messages and clock jumps, and
 * reads back the page, the visible objects and their positions. The harvest tests share one path:
 * StartHarvest plants plots 0 and 1 and opens the harvest page, Harvest empties them tap by tap,
 * the game moves to the page NextSeason, and only EndSeason followed by a request for the base
 * page leads back to the garden. The other tests check the silo, the rain, the tractor, the
 * doghouse and the layout. State lives in the inherited game and its scene, so tests that restart
 * the game must look objects up again.
 */
namespace Farm.Tests;

/// <summary>Tests the landscape: the harvest cart, the silo, the weather, the doghouse, and the layout at different window sizes.</summary>
public class BackgroundTests : GardenTest
{
    /// <summary>Path of the silo.</summary>
    const string Silo = "Background/Heaven/Silo";

    /// <summary>
    /// Looked up at each use, because Return restarts the game and a stored component would belong
    /// to the scene that was closed.
    /// </summary>
    static WindowBackground Background => Part<WindowBackground>("Background");

    [Fact]
    public void TheCartLeavesWithAllHarvestedPlantsAndReturnsWithSeeds()
    {
        // Taken before the cart moves; the last comparison is exact, so the tractor must end
        // precisely where it started.
        var home = Background.tractor.Position;
        var harvested = Listen(Message.AllSlotsHarvested);
        StartHarvest();
        Assert.False(Shows("Garden/Plots/Slot_2/Empty") || Shows("Garden/Plots/Slot_0/Income"));
        Harvest(0);
        // An extra tap on a plot that is already empty. It must not count towards the end of the
        // harvest: plot 1 still has its plants, so after three seconds the page is still Harvest
        // and no message has been sent, although the cart already looks full.
        TapPlot(0);
        Play.Wait(3);
        Assert.Equal((Page.Harvest, 0, "Cart_Full"), (CurrentPage, harvested().Count, CartPicture));

        Harvest(1);
        Play.Until(() => CurrentPage == Page.NextSeason, 3);
        // One message covers both plots, and no plant may be left in the scene, not even a hidden
        // one.
        Assert.Single(harvested());
        Assert.Empty(Scene.FindComponents<PlantPair>(evenInactive: true));

        game.EndSeason();
        Request(Page.Base);
        Assert.Equal(("Cart_Seeds", true), (CartPicture, Shows("Garden/Plots/Slot_2/Empty")));
        Play.Wait(8);
        Assert.Equal((Page.Base, home), (CurrentPage, Background.tractor.Position));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void RequestingOtherPagesDuringTheHarvestDoesNotSkipTheEndOfTheSeason()
    {
        // Two seasons in one game, so that state left over from the first harvest would show up in
        // the second.
        for (var season = 0; season < 2; season++)
        {
            StartHarvest();
            // During the harvest, neither a tap on a button of the resource bar nor a direct
            // request may change the page.
            Tap("ResourceBar/Seeds");
            Request(Page.Base);
            Assert.Equal(Page.Harvest, CurrentPage);

            Harvest(0);
            Harvest(1);
            Play.Wait(3);
            // Before EndSeason, a request for the base page must leave NextSeason open; the same
            // request after EndSeason is granted.
            Request(Page.Base);
            Assert.Equal(Page.NextSeason, CurrentPage);
            game.EndSeason();
            Request(Page.Base);
            Play.Wait(9);
        }
    }

    [Fact]
    public void AfterARestartDuringTheHarvestTheSeasonEndsAndTheTractorReturns()
    {
        var home = Background.tractor.Position;
        StartHarvest();
        // Saves and restarts while both plots are unharvested. The game comes back on NextSeason,
        // not on Harvest, so the player cannot get stuck in a harvest without a cart.
        Return();
        Assert.Equal(Page.NextSeason, CurrentPage);
        Request(Page.Base);
        Assert.Equal(Page.NextSeason, CurrentPage);
        game.EndSeason();
        Request(Page.Base);
        Play.Wait(9);
        Assert.Equal((Page.Base, home), (CurrentPage, Background.tractor.Position));
    }

    [Fact]
    public void TheSiloArrivesAsAParcelAndLaterShowsTheGoldOfAnAbsence()
    {
        Graduate();
        game.Plant(0, automated: true);
        Assert.False(Shows(Silo));
        Tell(Message.SiloOffer);
        Play.Wait(1.2);
        Tap(Silo);
        Assert.Equal((Page.SiloReceived, true), (CurrentPage, Shows(Silo + "/Parcel")));

        Tell(Message.SiloReceived);
        Request(Page.Base);
        Play.Wait(1);
        Tap(Silo);
        Assert.Equal((Page.Silo, false, false), (CurrentPage, Shows(Silo + "/Parcel"), Shows(Silo + "/Gold")));

        // Nine hours pass while the automated plot earns, so the game opens with the result of the
        // absence and gold at the silo.
        Return(hours: 9);
        Play.Wait(1);
        Assert.Equal((Page.IdleResult, true), (CurrentPage, Shows(Silo + "/Gold")));
        // Sends the click straight to the button, past the hit test, so the handler itself has to
        // ignore it while the result is open.
        Background.btnSilo.Clicked.Send();
        Assert.Equal(Page.IdleResult, CurrentPage);
        Request(Page.Base);
        Tap(Silo);
        Assert.Equal(Page.SiloCollect, CurrentPage);

        Tell(Message.SiloCollect, Background.btnSilo.Transform);
        game.Farm.Silos.Collect(1);
        // 21 children are the one that remains at the end plus 20 coins in flight, which must be
        // gone three seconds later.
        Assert.Equal((false, 21), (Shows(Silo + "/Gold"), Thing("ResourceBar/Gold/Coins").Transform.Children.Count));
        Play.Wait(3);
        Assert.Single(Thing("ResourceBar/Gold/Coins").Transform.Children);
    }

    [Fact]
    public void RainIsShownAndHeardOnlyWhileItLasts()
    {
        static (bool, bool, bool) Weather() => (Shows("Background/Rain/Gloom/Wash"), Background.sourceRain.IsPlaying, Background.sourceMain.IsPlaying);

        Assert.Equal((false, false, true), Weather());
        game.Weather("rain").Activate();
        Play.Wait(1);
        Assert.Equal((true, true, false), Weather());
        // Five hours pass in a single frame, which outlasts the rain; the wait then gives picture
        // and sound time to change back.
        FarmGame.Jump(5 * 3600);
        Play.Wait(3);
        Assert.Equal((false, false, true), Weather());
    }

    [Fact]
    public void TappingTheTractorOpensTheGiftChainAfterTheTutorialExceptInTheSun()
    {
        Tap("Background/Yard/Tractor/Touch");
        Assert.Equal(Page.Base, CurrentPage);
        Graduate();
        Tap("Background/Yard/Tractor/Touch");
        Assert.Equal(Page.Chain, CurrentPage);
        Request(Page.Base);
        game.Weather("sun").Activate();
        Tap("Background/Yard/Tractor/Touch");
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void PlayTimeIsCountedOnEveryPageAndATapOnTheDoghouseOncePerHop()
    {
        // Three taps add only 2 to the counter, because one of them falls into a hop that is still
        // going on.
        Play.Tap(Root + "Background/Doghouse");
        Tap("Background/Doghouse");
        Tap("Background/Doghouse");
        Assert.Equal(2, game.Resource("doghouse").Value);

        Request(Page.Settings);
        var before = game.Resource("time").Value;
        Play.Wait(5);
        Assert.Equal(before + 5, game.Resource("time").Value);
    }

    [Theory]
    [InlineData(1440, 1080)]
    [InlineData(1000, 1000)]
    [InlineData(540, 1170)]
    [InlineData(600, 880)]
    [InlineData(3440, 1080)]
    public void PlotsAndSiloCanBeTappedAtEveryWindowSize(int width, int height)
    {
        Graduate();
        Tell(Message.SiloReceived);
        Play.Wait(1.5);
        Resize(width, height);
        Assert.Equal(Thing("Garden").Transform.WorldScale, Thing("Background").Transform.WorldScale);
        var scale = Thing("Garden").Transform.Zoom;
        // A square window counts as upright: 1000 by 1000 needs a zoom above 1, as 540 by 1170
        // does, while 1440 by 1080 needs 1 or less.
        Assert.True((height >= width) == (scale > 1), $"{scale}");
        foreach (var thing in Enumerable.Range(0, 9).Select(plot => Slot(plot).Object.Find("Across")!).Append(Thing(Silo)))
        {
            var rect = thing.Transform;
            var corners = new[] { rect.Area.Min, rect.Area.Max }.Select(corner => rect.PointToWorld(new(corner, 0)).AsVector2());
            Assert.All(corners, corner => Assert.True(new Rectangle(Vector2.Zero, Display.Size).Contains(corner), $"{thing.Path} reaches {corner}"));
            // The topmost widget at the middle must lie below the same parent, which shows that
            // nothing else covers the plot or the silo there.
            Assert.True(WidgetRenderer.HitTest(Play.MiddleOf(thing))!.Transform.IsBelow(rect.Parent!), thing.Path);
        }
    }

    [Fact]
    public void PlotsAreLargeInAPortraitWindowAndReturnToTheirPlacesInAWideOne()
    {
        var wide = Slot(8).Transform.Offset;
        Resize(450, 800);
        var plot = Slot(8).Object.Find("Across")!.Transform;
        // In a window 450 wide, a plot must measure at least 150, a third of the width.
        Assert.InRange(plot.PointToWorld(new(plot.Area.Max, 0)).X - plot.PointToWorld(new(plot.Area.Min, 0)).X, 450 / 3, 450);
        Resize(1920, 1080);
        Assert.Equal(wide, Slot(8).Transform.Offset);
    }

    /// <summary>Otherwise every picture would be drawn a second time for the final layout, and the window would freeze meanwhile.</summary>
    [Theory, InlineData(450, 800), InlineData(1280, 800)]
    public void AfterAChangeOfTheWindowSizeTheLayoutIsCompleteInTheFirstFrame(int width, int height)
    {
        // Starts with the sides swapped, so 450 by 800 is reached from 800 by 450. The size is
        // then set directly and followed by exactly one frame, whose layout must equal that of
        // three frames later.
        Resize(height, width);
        Display.Size = new(width, height);
        Play.Frames(1);
        var first = Scales();
        Play.Frames(3);
        Assert.Equal(Scales(), first);

        // The difference between the transformed unit vector and the position is the object's X
        // axis in the world, which holds its scale but not its place.
        static Dictionary<string, Vector3> Scales() => new[] { "Background", "Garden", "Garden/Plots/Slot_8", "CornerRight", "ResourceBar" }
            .ToDictionary(path => path, path => Thing(path).Transform.PointToWorld(Vector3.UnitX) - Thing(path).Transform.Position);
    }

    /// <summary>Name of the picture on the cart.</summary>
    static string CartPicture => Path.GetFileName(Background.cartIcon.Picture!.Name);

    /// <summary>Plants two plots and starts their harvest.</summary>
    void StartHarvest()
    {
        // Can be repeated in one game: once the tutorial is completed, GoToStep advances nothing.
        Graduate();
        game.Plant(0);
        game.Plant(1);
        Tell(Message.RequestPage, Page.Harvest);
        Tell(Message.ToHarvest);
        Play.Wait(1);
    }

    /// <summary>Taps a plot until all its plants are harvested.</summary>
    static void Harvest(int plot)
    {
        // The count is read once, before the first tap, so the number of taps stays fixed even if
        // the list changes. TapPlot waits 0.25 seconds each time, so four plants take at least a
        // second.
        for (var left = Slot(plot).animations.Items.Count; left > 0; left--) TapPlot(plot);
    }
}
