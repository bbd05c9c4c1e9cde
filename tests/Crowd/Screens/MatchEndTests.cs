using Vrex.UI.CROWD;

namespace Crowd.Tests;

/// <summary>The windows after a match: the rewards that they show and pay, and the wins that they count.</summary>
public sealed class MatchEndTests : ScreenTest
{
    /// <summary>Reward for the first place with six people: 5 coins, 25 more for each of the nine crowds that finished behind, and 50 experience.</summary>
    const int WinnersCoins = 230, WinnersExperience = 50;

    (double Coins, double Experience) Earned => (game.Coins.Value, game.Resource("experience").Value);

    [Theory]
    [InlineData("button")]
    [InlineData("double click")]
    [InlineData("escape")]
    [InlineData("closing the program")]
    [InlineData("closing it during the ad")]
    [InlineData("closing it by force")]
    public void TheResultPaysItsRewardOnceHoweverItIsClosed(string way)
    {
        var ads = TakeOverAds();
        PlayToResult();

        if (way == "closing it during the ad") Tap("Result/Panel/Double");
        Leave(way, "Result/Panel/Single");

        Assert.Equal((WinnersCoins, WinnersExperience), Earned);
        Assert.Equal(way.StartsWith("closing") ? 0 : 1, game.Long("sessions").Value);
        Assert.Equal(way == "closing it during the ad", ads.End != null);
    }

    [Theory]
    [InlineData("button", null, 1, 1)]
    [InlineData("double click", "lucky", 1, 1)]
    [InlineData("escape", "doubleCoins", 2, 1)]
    [InlineData("closing the program", "doubleExperience", 1, 2)]
    [InlineData("closing it by force", "doubleCoins", 2, 1)]
    public void ADefeatPaysItsRewardOnceHoweverItsWindowIsClosed(string way, string? day, int coinTimes, int experienceTimes)
    {
        game.SetDay(day);
        game.Long("wins.continuous").Set(3);
        var mine = game.StartEmptyMatch();
        CrowdGame.Defeat(game.AddBot(1, 20, CrowdGame.Centre + new Vector3(60, 0, 0)), mine);
        Play.Wait(0.5);
        var shown = (Coins: double.Parse(TextOf("Defeat/Panel/Coins/Label")), Experience: double.Parse(TextOf("Defeat/Panel/Experience/Label")));
        Assert.Equal(("Bot 1", "2"), (TextOf("Defeat/Panel/Winner/Nick"), TextOf("Defeat/Panel/Place/Label")));
        ChangeDay(day);

        Leave(way, "Defeat/Panel/Ok");

        Assert.Equal(205 * coinTimes, shown.Coins);
        Assert.Equal(5 * experienceTimes, shown.Experience);
        Assert.Equal(shown, Earned);
        Assert.Equal((1, 0), (game.Long("battles").Value, game.Long("wins.continuous").Value));
    }

    [Theory]
    [InlineData(null, true, 2, 2)]
    [InlineData("lucky", false, 1, 1)]
    [InlineData("lucky", true, 3, 3)]
    [InlineData("doubleCoins", false, 2, 1)]
    [InlineData("doubleCoins", true, 4, 2)]
    [InlineData("doubleExperience", true, 2, 4)]
    public void AdsAndSpecialDaysMultiplyTheRewardAsTheButtonSays(string? day, bool withAd, int coinTimes, int experienceTimes)
    {
        var (ads, button) = (TakeOverAds(), "Result/Panel/" + (withAd ? "Double" : "Single"));
        game.SetDay(day);
        PlayToResult();
        Assert.Equal($"{WinnersCoins * coinTimes}", TextOf(button + "/Amount"));
        var own = Shown<ItemTopRating>()[0];
        Assert.Equal((TextOf("Result/Panel/Single/Amount"), day == "doubleExperience" ? "100" : "50"), (own.moneyAmountText.Text, own.rewardAmountText.Text));
        ChangeDay(day);

        Tap(button);
        ads.End?.Invoke(true);
        Play.Wait(0.5);

        Assert.Equal($"+{WinnersCoins * coinTimes}", TextOf("Reward/Panel/Name"));
        game.ClosePopups();
        Assert.Equal((WinnersCoins * coinTimes, WinnersExperience * experienceTimes), Earned);
        Assert.Equal(1, game.Long("sessions").Value);
    }

    [Fact]
    public void CoinsAreRoundedBeforeAnAdDoublesThemAndTheAdIsForAnotherGame()
    {
        game.Long("peoples").Set(9);
        ReopenHangar();
        PlayToResult();
        Assert.Equal(("230", "460"), (TextOf("Result/Panel/Single/Amount"), TextOf("Result/Panel/Double/Amount")));

        Tap("Result/Panel/Double");
        Assert.DoesNotContain("Tarnwick", Scene.FindComponent<AdvertView>()!.title!.Text);
        Play.Until(() => !FullScreenCover.IsShown);
        Assert.Equal(460, Earned.Coins);
    }

    [Fact]
    public void ButtonsAreIgnoredDuringAnAdAndACancelledAdLeavesTheSingleReward()
    {
        var ads = TakeOverAds();
        PlayToResult();
        Tap("Result/Panel/Double");
        Tap("Result/Panel/Single");
        Escape();
        Assert.Equal((Page.Result, (0, 0)), (CurrentPage, Earned));

        ads.End!(false);
        Assert.True(Shows("Warnings/Toast"));
        Tap("Result/Panel/Single");

        Assert.Equal((WinnersCoins, WinnersExperience), Earned);
    }

    [Fact]
    public void AQueuedPopupOpensAfterTheDoubledRewardAndWithoutFlyingCoins()
    {
        var ads = TakeOverAds();
        MonoBehaviourBase.EventsQueue!.AddToQueue(StaticType.UI, Message.RequestPage, true, Page.Congratulation, game.Skin("chef"));
        PlayToResult(place: 4);

        Tap("Result/Panel/Double");
        ads.End!(true);

        Play.Wait(0.5);
        Assert.Equal(Page.CongratulationUniversal, CurrentPage);
        Escape();
        Assert.Equal(Page.Congratulation, CurrentPage);
        Assert.DoesNotContain(Scene.FindComponents<Image>(), image => image.Object.Name.StartsWith("resources.gold"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheCoinDisplayNeverFallsAfterAMatch(bool hasPopup)
    {
        game.Coins.Set(1000);
        if (hasPopup) MonoBehaviourBase.EventsQueue!.AddToQueue(StaticType.UI, Message.RequestPage, true, Page.Congratulation, game.Skin("chef"));
        PlayToResult();
        List<string> shown = [];
        void Look() => shown.AddRange(Shown<ItemResource>().Select(purse => purse.value!.Text));

        Play.FrameEnded += Look;
        Tap("Result/Panel/Single");
        Play.Wait(2);
        Play.FrameEnded -= Look;

        Assert.Equal(shown.Order(), shown);
        Assert.Equal("1,230", shown[^1]);
    }

    [Theory]
    [InlineData(1, 1, 3, "#EBBE14")]
    [InlineData(2, 0, 0, "#A0DCE1")]
    [InlineData(3, 0, 0, "#CD7332")]
    [InlineData(5, 0, 0, "#FFFFFF")]
    public void OnlyTheFirstPlaceCountsAsAWinAndEachPlaceHasItsColour(int place, int wins, int inARow, string colour)
    {
        game.Long("wins.continuous").Set(2);

        PlayToResult(place);

        Assert.Equal((wins, wins, inARow, 1), (game.Long("wins").Value, game.Long("wins.daily").Value, game.Long("wins.continuous").Value, game.Long("battles").Value));
        var own = Assert.Single(Shown<ItemTopRating>(), line => line.ownSelectionBG.Active);
        Assert.Equal((place - 1, $"{place}", "6"), (own.Transform.SiblingIndex, own.positionTopText.Text, own.skinsAmountText.Text));
        Assert.True(Color.TryParse(colour, out var expected));
        Assert.Equal((expected, Color.White), (own.positionTopText.Color, own.skinsAmountText.Color));
    }

    [Theory]
    [InlineData(450, 800)]
    [InlineData(960, 1080)]
    [InlineData(1024, 768)]
    public void TheResultFitsIntoTheWindowAndItsTableIntoItsFrameWhateverThePlayersPlace(int width, int height)
    {
        Resize(width, height);
        PlayToResult(place: 10);

        var paper = AreaOf("Card/Paper");
        var own = Assert.Single(Shown<ItemTopRating>(), line => line.ownSelectionBG.Active);
        Assert.Equal(9, own.Transform.SiblingIndex);
        Assert.InRange(Area(own.ownSelectionBG.Transform).Min.Y, paper.Min.Y, paper.Max.Y);
        var window = new Rectangle(Vector2.Zero, Display.Size);
        Assert.All(["Card", "Title", "Single", "Double"], part => Assert.True(window.Contains(AreaOf(part).Min) && window.Contains(AreaOf(part).Max)));

        static Rectangle AreaOf(string part) => Area(Find("Result/Panel/" + part).Transform);
        static Rectangle Area(Transform item) => new(item.PointToWorld(new(item.Area.Min, 0)).AsVector4().AsVector2(), item.Size * item.WorldScale.X);
    }

    [Fact]
    public void APlayerWhoOwnsEverythingIsNotOfferedADoubleRewardAndHisOnlyButtonIsBelowTheTitle()
    {
        foreach (var item in game.Skins.Items.Concat(game.Effects.Items).Cast<DataObjectCrowd>().Where(item => item.Reference!.CanBuy)) item.Bought = true;
        game.Resource("experience").Set(MonoBehaviourBase.RankSystem!.GetRank(11)!.Cost);
        PlayToResult();

        Assert.False(Shows("Result/Panel/Double"));
        foreach (var (width, height) in new[] { (450, 800), (1280, 800), (450, 800) })
        {
            Resize(width, height);
            Assert.Equal(Play.MiddleOf(Find("Result/Panel/Title")).X, Play.MiddleOf(Find("Result/Panel/Single")).X, 1f);
        }
    }

    [Fact]
    public void LeavingAMatchEarlyPaysNothingAndResetsTheWinsInARow()
    {
        game.Long("wins.continuous").Set(2);
        game.StartEmptyMatch();
        Escape();
        Tap("Leave/Panel/Stay");
        Assert.Equal((Page.Battle, 2), (CurrentPage, game.Long("wins.continuous").Value));

        Tap("Hud/Leave");
        Tap("Leave/Panel/Leave");

        Assert.Empty(game.ClosePopups());
        Assert.Equal(((0, 0), 0, 0), (Earned, game.Long("wins.continuous").Value, game.Long("battles").Value));
        Assert.True(Find("Hangar/Play").Get<Button>()!.Interactable);
    }

    /// <summary>Ends the special day, or starts one if there is none. The open window must keep its amounts.</summary>
    /// <param name="today">Name of the present special day, or null.</param>
    void ChangeDay(string? today) => game.SetDay(today == null ? "doubleCoins" : null);

    void PlayToResult(int place = 1)
    {
        game.StartEmptyMatch(seconds: 1);
        for (var team = 1; team < place; team++) game.AddBot(team, 7, CrowdGame.Centre + new Vector3(40 * team - 100, 0, 60)).Shield = true;
        Play.Until(() => CurrentPage == Page.Result);
        Play.Wait(0.5);
    }

    void Leave(string way, string button)
    {
        if (way.StartsWith("closing"))
        {
            if (way.EndsWith("by force")) game.Crash();
            else game.Return();
            Play.Wait(1);
            Assert.Empty(game.Complaints);
            // Another restart must not pay the reward again.
            game.Return();
            Play.Wait(1);
            return;
        }
        if (way == "escape") Play.Strike(Key.Escape);
        else Play.Tap("UI/Windows/" + button);
        if (way == "double click") Play.Click();
        game.ClosePopups();
    }
}
