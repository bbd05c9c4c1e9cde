namespace Merge.Tests;

public class RapidInputTests
{
    [Fact]
    public void PressingTwoButtonsAtOnceCausesNoErrors()
    {
        using var game = new MergeGame(hasScreen: true);
        MergeGame.Enter();
        game.Place(5, 7, 12);
        game.Gold.Set(1e9);
        game.PressInHaste();
    }

    /// <summary>Someone who really wants to buy twice presses again after a moment.</summary>
    [Theory]
    [InlineData(Page.Shop), InlineData(Page.SpeedBoost), InlineData(Page.BoostShop), InlineData(Page.Roulette), InlineData(Page.CurrencyExchange)]
    public void ADoubleClickPaysOnce(Page page)
    {
        using var mainPage = new MainPageScene();
        var game = mainPage.Game;
        Ads.TakeOver().Available = false;
        game.Place(5, 7, 12);
        game.Gold.Set(1e9);
        game.Gems.Set(1e4);
        MainPageScene.Open(page);
        Play.Wait(1);
        var bought = 0;
        foreach (var button in Scene.FindComponents<Button>().Select(button => button.Object).Where(thing => thing.Path.Contains($"/{page}/") && Play.CanTap(thing)).ToList())
        {
            if (!button.IsAlive()) continue;
            var before = Payments();
            Play.Tap(Play.MiddleOf(button));
            Play.Wait(0.1);
            Play.Click();
            Play.Wait(0.5);
            Assert.InRange(Payments() - before, 0, 1);
            bought += Payments() - before;
            MainPageScene.Open(Page.Base);
            Play.Wait(10);
            MainPageScene.Open(page);
            Play.Wait(1);
        }
        Assert.NotEqual(0, bought);

        int Payments() => mainPage.Heard(Message.AddResources).Count(change => change.Get<double>(0) < 0);
    }

    /// <summary>The foot of the screen is left out, since repeated taps on the button there are meant to buy several ships.</summary>
    [Theory]
    [InlineData(0.5f, 0.5f), InlineData(0.5f, 0.3f), InlineData(0.5f, 0.8f)]
    public void TappingTheSameSpotRepeatedlyBuysNothingAndStartsNoAd(float x, float y)
    {
        using var game = new MergeGame(hasScreen: true);
        MergeGame.Enter();
        game.Place(5, 7, 12);
        game.Gold.Set(1e9);
        game.HammerAt(new(x, y));
    }
}
