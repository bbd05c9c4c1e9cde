/*
 * Plays small levels, written as rows of cells, to check when videos, adverts and the offer to
 * remove them appear, and what they do to a level's end and its measured time. Tapping, paying and
 * changing pages come from PaintGame's static helpers, so each test must first create its game, by
 * Playing or directly. PassLevelToAdvert joins these helpers into one round from a level to its
 * advert and back to the main page.
 */
using static Paint.Tests.PaintGame;

namespace Paint.Tests;

public class AdvertTests
{
    const string Skip = "GameMode/Controls/Skip", Lines = "Settings/Sheet/Panel/Lines/";

    [Fact]
    public void TheSkipButtonAppearsAfterFifteenSecondsAndOnlyAFullVideoEndsTheLevel()
    {
        using var game = Playing("##o Soo");
        var reports = KeepReports();
        Play.Wait(16);
        Tap("GameMode/Controls/Back");
        Tap("Main/Play/Button");
        Play.Wait(14);
        // A button at or beyond the display's width is out of sight. Leaving the level began the
        // count anew: the 16 seconds before don't help, 14 are too few, and 1.5 more suffice.
        Assert.InRange(Play.MiddleOf(Thing(Skip)).X, Display.Size.X, float.MaxValue);
        Play.Wait(1.5);
        Tap(Skip);
        // Escape breaks off the video, so the level must go on and stay unfinished.
        Play.Strike(Key.Escape);
        Play.Wait(2);
        Assert.Equal((Page.GameMode, 0L), (CurrentPage, Levels.Current));

        Tap(Skip);
        Play.Until(() => CurrentPage == Page.Result);
        Assert.Equal((1L, 1), (Levels.Current, reports.Finished.Count));
        // A skipped level is painted as if it had been played: each cell carries the painted mesh.
        Assert.All(Field.Cells, cell => Assert.Same(Field.KeyMaterial.mesh, cell.Renderer!.Mesh));

        // A level that was finished before has nothing to gain from being skipped.
        SimulatedPlayer.GoOn();
        GoTo(1);
        Tap("Main/Play/Button");
        Play.Wait(17);
        Assert.InRange(Play.MiddleOf(Thing(Skip)).X, Display.Size.X, float.MaxValue);
    }

    [Fact]
    public void TheTimeOfALevelStandsStillWhileThePlayerDoesNotPlay()
    {
        using var game = Playing("##o Soo");
        // This roll leaves only the upper cell, so the step up at the end wins the level.
        SimulatedPlayer.Arrow("right");
        Play.Wait(16);
        Tap(Skip);
        Play.Wait(4);
        Play.Strike(Key.Escape);
        Tap("GameMode/Controls/Back");
        Play.Wait(20);
        Tap("Main/Play/Button");
        Clock.SetNow(Clock.Now.AddHours(8)); // the computer sleeps
        Play.Frames(2);
        Game.Focus(false);
        Play.Wait(20);
        Game.Focus(true);
        SimulatedPlayer.Arrow("up");
        Play.Until(() => CurrentPage == Page.Result);
        // Only the first 16 seconds and the short moments of play count. The video, the main page,
        // the sleep and the lost focus would add 44 seconds and 8 hours.
        Assert.InRange(Levels.PreviousLevel!.Duration, 16, 19);
    }

    [Fact]
    public void ALevelWonWhileTheSkipVideoPlaysEndsOnce()
    {
        using var game = Playing("Soooooooo");
        var reports = KeepReports();
        Play.Wait(16);
        // Eight cells take 0.8 seconds, so the ball paints the last one after the video has begun.
        // Neither the win nor the video may then end the level a second time.
        SimulatedPlayer.Arrow("right");
        Tap(Skip);
        Play.Wait(2);
        Play.Strike(Key.Space);
        Play.Wait(6);
        Assert.Equal((Page.Result, 1L, 1), (CurrentPage, Levels.Current, reports.Finished.Count));
    }

    /// <summary>
    /// Counting starts at level 6, so an interval of 3 gives 8 and then 11. An interval of 0 or
    /// cheats turn the adverts off.
    /// </summary>
    [Theory]
    [InlineData(3, false, new[] { 8, 11 })]
    [InlineData(0, false, new int[0])]
    [InlineData(3, true, new int[0])]
    public void AdvertsFollowResultsAtTheSavedIntervalFromTheSixthLevelOn(long every, bool cheats, int[] levels)
    {
        using var game = new PaintGame();
        game.Get<DataLong>(ReferenceType.Longs, "longs.counter.adsOnEndSession").Set(every);
        Controller.cheat = cheats;
        Controller.Reaction(Message.ProfileLoaded, []);
        // The filter plays a level for each number. ToList makes it run just once, as every
        // further enumeration would play on.
        Assert.Equal(levels, Enumerable.Range(1, 12).Where(_ => PassLevelToAdvert()).ToList());
    }

    [Fact]
    public void TheRemovalOfAdvertsIsOfferedOnceADayEvenIfTheAdvertCouldNotBeShown()
    {
        using var game = new PaintGame();
        game.Get<DataLong>(ReferenceType.Longs, "longs.counter.adsOnEndSession").Set(1);
        GoTo(6);
        PassLevel();
        Play.Wait(5);
        Assert.Equal(Page.NoAds, CurrentPage);
        Tap("NoAds/Panel/Close");
        PassLevel();
        Play.Wait(5);
        // The second advert of the same day leads straight to the main page, without the offer.
        Assert.Equal(Page.Base, CurrentPage);

        game.Return(hours: 24);
        Ads.TakeOver().Available = false;
        PassLevel();
        // A day later the offer is due again. Without a video to wait for, it must be there at
        // once.
        Assert.Equal(Page.NoAds, CurrentPage);
    }

    [Fact]
    public void BuyingTheRemovalOfAdvertsEndsAdvertsAndTheirOffers()
    {
        using var game = new PaintGame();
        Tap("Main/Settings");
        Tap(Lines + "Store/NoAds");
        Tap("NoAds/Panel/Buy");
        Pay();
        Play.Wait(1);
        Assert.Equal((Page.Settings, false), (CurrentPage, Thing(Lines + "Store/NoAds").Active));

        // The purchase has to survive a crash, so it must be saved by then.
        game.Crash();
        Assert.False(Thing("Main/NoAds").Active);
        GoTo(6);
        for (var i = 0; i < 3; i++) Assert.False(PassLevelToAdvert());
        // Once adverts are removed, closed results are no longer counted either.
        Assert.Equal(0, game.Resource("resultCloseCount").Value);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void TheSettingsRestorePurchasesAndHideTheRatingButtonAfterARating()
    {
        using var game = new PaintGame();
        Tap("Main/Settings");
        Tap(Lines + "Rate");
        Tap("RateUs/Panel/Stars/5");
        Tap("RateUs/Panel/Rate");
        Assert.Equal((900f, false), (Thing("Settings/Sheet/Panel").Transform.Size.Y, Thing(Lines + "Rate").Active));
        Tap(Lines + "Store/Restore");
        Assert.Equal("There is nothing to restore", TextOf("Warnings/Toast/Label"));
    }

    /// <summary>
    /// Passes a level and tells whether an advert covered the screen. The cover must be read before
    /// waiting for its end, and the request for the main page also leaves any offer that followed.
    /// </summary>
    static bool PassLevelToAdvert()
    {
        PassLevel();
        var shown = FullScreenCover.IsShown;
        Play.Until(() => !FullScreenCover.IsShown);
        Request(Page.Base);
        return shown;
    }
}
