namespace Farm.Tests;

public class WeatherTests : WindowTest
{
    /// <summary>Paths of the buttons in the sky that open the offers of sun and rain.</summary>
    const string Sun = "Sun/Button", Cloud = "Cloud/Place/Button";

    /// <summary>Paths of the buttons that start an ad for sun and rain.</summary>
    static readonly string callSun = Panel("BonusSun", "Action"), callRain = Panel("BonusCloud", "Action");

    /// <summary>How often the sun, the rain, and either of them were called.</summary>
    (double Sun, double Rain, double Either) Called =>
        (game.Resource("sunActivated").Value, game.Resource("rainActivated").Value, game.Resource("weatherActivated").Value);

    [Fact]
    public void TheSunSpeedsUpTheGardenAndThenShowsTheGoldCollectedMeanwhile()
    {
        var usual = game.Plant(0, seeds: 4).IncomeValue;
        Tap(Sun);
        Assert.Equal("Shines for 1 minute", AmountOf("BonusSun"));
        WatchAd(callSun);
        Assert.Equal((Page.Sun, 3, (1, 0, 1)), (CurrentPage, TweenSpeed(), Called));
        Tap(Sun);
        Assert.Equal(Page.Sun, CurrentPage);

        Play.Tap(PlaceOf(0));
        Assert.Equal((2, 1), (Thing(Sun).Transform.Children.Count, Thing("ResourceBar/Gold/Coins").Transform.Children.Count));
        Play.Wait(1);
        Assert.Single(Thing(Sun).Transform.Children);

        FarmGame.Jump(60);
        Play.Wait(4);
        Assert.Equal((Page.SunResult, 1, $"{2 * usual}"), (CurrentPage, TweenSpeed(), AmountOf("SunResult")));
        Tap(Panel("SunResult", "Action"));
        Assert.Equal(Page.Base, CurrentPage);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void TheSunShinesOnAfterARestartAndCanThenBeCalledAgain()
    {
        game.Plant(0);
        Tap(Sun);
        WatchAd(callSun);
        Return();
        Play.Wait(1);
        Tap(Sun);
        Assert.Equal(Page.Base, CurrentPage);
        Assert.InRange(Thing(Sun).Transform.LocalScale.X, 1.2f, 2);
        FarmGame.Jump(60);
        Play.Wait(3);
        Assert.Equal(1, Thing(Sun).Transform.LocalScale.X);
        Tap(Sun);
        WatchAd(callSun);
        Assert.Equal((Page.Sun, 2), (CurrentPage, Called.Sun));
    }

    [Fact]
    public void TheResultOfTheSunIsShownOnlyAfterAnotherWindowIsClosed()
    {
        game.Plant(0);
        Tap(Sun);
        WatchAd(callSun);
        Tap("ResourceBar/Rank");
        FarmGame.Jump(60);
        Play.Wait(2);
        Assert.Equal(Page.Stat, CurrentPage);
        Tap(Panel("Statistics", "Close"));
        Assert.Equal(Page.SunResult, CurrentPage);
    }

    [Fact]
    public void TheSunCannotBeCalledForAnEmptyGardenButPlantingWorksInTheSun()
    {
        Tap(Sun);
        Assert.False(Part<Button>(callSun).Interactable);
        game.Weather("sun").Activate();
        Request(Page.Sun);
        Play.Tap(PlaceOf(0));
        Assert.Equal(Page.PickPlant, CurrentPage);
    }

    [Fact]
    public void ACancelledAdStartsNoSunOrRain()
    {
        game.Plant(0);
        Tap(Sun);
        CancelAd(callSun);
        Play.Wait(0.5);
        Tap(Cloud);
        CancelAd(callRain);
        Assert.Equal((false, (0, 0, 0)), (game.Farm.IsBonusSunActive, Called));
        Assert.InRange(game.Weather("rain").Left.current, float.MinValue, 0);
    }

    [Fact]
    public void CallingTheRainAgainExtendsItAndItsWindowShowsTheTimeLeft()
    {
        Tap(Cloud);
        Assert.Equal(("Call the rain", "4 hours"), (Caption("BonusCloud"), AmountOf("BonusCloud")));
        WatchAd(callRain);
        Assert.Equal((Page.Base, "2X"), (CurrentPage, TextOf("Cloud/Place/Wait/Factor")));
        Tap(Cloud);
        Assert.Equal("More rain", Caption("BonusCloud"));
        WatchAd(callRain);
        Crash();
        Assert.Equal((0, 2, 2), Called);
        Assert.StartsWith("07h 59m", TextOf("Cloud/Place/Wait/Time"));

        Tap(Cloud);
        FarmGame.Jump(7 * 3600);
        Assert.Equal("Keep it raining", Caption("BonusCloud"));
        Assert.StartsWith("59m", AmountOf("BonusCloud"));
        FarmGame.Jump(3600);
        Assert.Equal(("Call the rain", "4 hours"), (Caption("BonusCloud"), AmountOf("BonusCloud")));
        Tap(Panel("BonusCloud", "Close"));
        Play.Wait(1);
        Assert.False(Shows("Cloud/Place/Wait"));

        // The rain lasts a day at most, and four hours more must fit.
        for (var call = 0; call < 6; call++) game.Weather("rain").Activate();
        foreach (var (hours, text) in new[] { (3, "No more time can be added"), (1, "04:00:00") })
        {
            FarmGame.Jump(hours * 3600);
            Tap(Cloud);
            Assert.Contains(text, TextOf(Panel("BonusCloud", "Text")));
            Tap(Panel("BonusCloud", "Close"));
        }
    }

    [Fact]
    public void TheCloudLeavesTheScreenDuringPlantingMode()
    {
        Tap("CornerLeft/Mode");
        Assert.InRange(Play.MiddleOf(Thing(Cloud)).Y, Display.Size.Y, float.MaxValue);
        Tap("CornerLeft/Mode");
        Assert.True(Play.CanTap(Thing(Cloud)));
    }

    /// <summary>Returns the speed of tweens, relative to the clock.</summary>
    static double TweenSpeed()
    {
        var passed = 0.0;
        MonoBehaviourBase.Tweener!.SetEase(MonoBehaviourBase.Tweener.To(() => passed, value => passed = value, 10.0, 10), Ease.Linear);
        Play.Wait(1);
        return Math.Round(passed);
    }
}
