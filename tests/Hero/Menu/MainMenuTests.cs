namespace Hero.Tests;

public class MainMenuTests : MenuTest
{
    const string Start = "Menu/Start/Play";

    [Theory]
    [InlineData(7, 14, true)]
    [InlineData(7, 15, false)]
    [InlineData(0, 7, false)]
    [InlineData(-1, 1, true)]
    [InlineData(-1, 0, false)]
    public void ARatingIsRequestedAfterEveryFewWins(long every, long wins, bool asks)
    {
        HeroServices.GameController!.WinBattleCount = wins;
        new RateUsHelperHero { targetValue = every }.Init(MonoBehaviourBase.Payer!);
        Play.Frames(2);
        Assert.Equal(asks ? Page.RateUs : Page.Base, CurrentPage);
    }

    [Theory]
    [InlineData("Heroes", Page.Inventory)]
    [InlineData("Tower", Page.Tower)]
    [InlineData("Wheel", Page.Roulette)]
    [InlineData("Daily", Page.DailyBonus)]
    [InlineData("Settings", Page.Settings)]
    public void EscapeClosesEveryWindowOfTheMenu(string button, Page page)
    {
        Tap("Menu/" + button);
        Assert.Equal((page, false), (CurrentPage, Shows("Menu")));
        Escape();
        Assert.Equal(Page.Base, CurrentPage);

        Play.Tap("UI/Windows/Menu/" + button);
        Play.Until(() => CurrentPage == page);
        Escape();
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void EscapeInTheMenuAsksBeforeLeaving()
    {
        Escape();
        Tap("ApplyExit/Panel/Stay");
        Assert.Equal((Page.Base, false), (CurrentPage, Device.QuitRequested));
        Escape();
        Tap("ApplyExit/Panel/Leave");
        Assert.True(Device.QuitRequested);
        Device.QuitRequested = false;
    }

    [Fact]
    public void AfterStartIsPressedTheOtherMenuButtonsAreIgnored()
    {
        Assert.Equal("Stage 3", TextOf(Start + "/Stage"));
        Play.Tap("UI/Windows/" + Start);
        Play.Wait(0.2);
        Tap("Menu/Wheel");
        Play.Strike(Key.Escape);
        Assert.Equal(Page.Base, CurrentPage);
        Play.Wait(1);
        Assert.Equal((Page.GameMode, false), (CurrentPage, Shows("Menu")));
    }

    [Fact]
    public void AStarIsCountedWhenItReachesTheBarAndTheSecondBuildsAStorey()
    {
        WinAStar();
        Assert.Equal(("0/2", true), (TextOf("Menu/Stars/Label"), Shows("Menu/NewStar")));
        Play.Wait(2);
        Assert.Equal(("1/2", 0.5f, false), (TextOf("Menu/Stars/Label"), Find("Menu/Stars").Get<Slider>()!.Value, Shows("Menu/NewStar")));

        WinAStar();
        Play.Wait(2);
        Assert.Equal(("0/3", 1, 0), (TextOf("Menu/Stars/Label"), game.Tower.Level, game.Stars.Value));
    }

    [Fact]
    public void AStarIsCountedEvenIfItsFlightIsInterrupted()
    {
        WinAStar();
        Play.Wait(2);
        WinAStar();
        Tap("Menu/Tower");
        Assert.Equal(1, game.Tower.Level);
        Escape();
        Tap(Start);
        Play.Wait(1);

        WinAStar();
        Play.Wait(2);
        Assert.Equal("1/3", TextOf("Menu/Stars/Label"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NoOldStarFliesAfterALostRun(bool closesTheGame)
    {
        WinAStar();
        if (closesTheGame) game.Return();
        game.BeginRun();
        Tell(Message.Reload);
        Play.Wait(0.2);
        Assert.Equal(("1/2", false), (TextOf("Menu/Stars/Label"), Shows("Menu/NewStar")));
    }

    [Fact]
    public void StartCanBePressedAtTheMomentWhenTheTowerIsBuilt()
    {
        WinAStar();
        Play.Wait(2);
        WinAStar();
        Play.MoveTo(Play.MiddleOf("UI/Windows/" + Start));
        Play.Until(() => game.Tower.Level == 1);
        Play.Click();
        Play.Until(() => CurrentPage == Page.GameMode, seconds: 2);
    }

    [Fact]
    public void AStarStartsAtItsPlaceEvenIfTheWindowHasTurnedDuringTheLastFlight()
    {
        var place = Thing("Menu/NewStar").Transform.Position;
        WinAStar();
        Play.Wait(0.3);
        var size = Display.Size;
        TurnWide();
        Play.Wait(1);
        Display.Size = size;
        Play.Frames(1);
        Assert.Equal(place, Thing("Menu/NewStar").Transform.Position);
    }

    [Fact]
    public void TheStartButtonIsHighlightedOnlyAfterTheFirstStage()
    {
        Play.Wait(3);
        Assert.False(Shows("Menu/Shade"));
        game.GoToStage(2);
        Tap("Menu/Settings");
        Escape();
        Play.Until(() => Shows("Menu/Shade"));
        Assert.True(Shows("Menu/Start/precious"));
        Tap(Start);
        Assert.Equal((false, false, Vector3.One), (Shows("Menu/Shade"), Shows("Menu/Start/precious"), Find("Menu/Start").Transform.LocalScale));
    }

    [Fact]
    public void TheSettingsReturnToTheRunAndOfferARestartOnlyThere()
    {
        const string Buttons = "Settings/Panel/Buttons/";
        Tap("Menu/Settings");
        Assert.False(Shows(Buttons + "Restart"));
        Tap("Settings/Panel/Close");
        game.BeginRun();

        Escape();
        Tap(Buttons + "Rate");
        Tap("RateUs/Panel/Stars/4");
        Tap("RateUs/Panel/Rate");
        Assert.Equal((Page.FastMenu, false), (CurrentPage, Shows(Buttons + "Rate")));
        Tap(Buttons + "NoAds");
        Tap("RemoveAds/Panel/Close");
        Tap("Settings/Panel/Close");
        Assert.Equal(Page.GameMode, CurrentPage);

        Escape();
        Tap(Buttons + "Restart");
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void TheSettingsOfARunShowTheLanguageAndSaveTheirChanges()
    {
        ExtensionMethods.Localization!.SetSystemLanguage(Language.German);
        game.Return();
        game.BeginRun();
        Escape();
        Assert.Equal("Deutsch", TextOf("Settings/Panel/Switches/Language/Choice/Label"));

        Tell(Message.OptionChanged, OptionType.MusicSound, 0.25f);
        Tap("Settings/Panel/Close");
        game.Return();
        Assert.Equal(0.25f, ((IOptions)ExtensionsBase.Instance(StaticType.Options)!).GetValue(OptionType.MusicSound));
    }

    [Fact]
    public void EveryPageIsTranslatedWhenTheLanguageChanges() => Assert.Empty(Languages.LabelsLeftBehind(() =>
    {
        foreach (var page in (Page[])[Page.Inventory, Page.Shop, Page.Tower, Page.Roulette, Page.DailyBonus, Page.Settings, Page.ApplyExit, Page.Base])
        {
            Tell(Message.RequestPage, page);
            Play.Wait(0.5);
        }
    }));

    void WinAStar()
    {
        game.BeginRun();
        Battle.CountRescue();
        Tell(Message.Reload);
        Play.Wait(0.2);
    }
}
