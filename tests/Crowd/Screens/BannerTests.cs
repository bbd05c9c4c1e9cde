namespace Crowd.Tests;

/// <summary>The banner ad, which appears in the hangar after the player has returned there often enough.</summary>
public sealed class BannerTests : ScreenTest
{
    static readonly Page[] pages =
    [
        Page.Settings, Page.ExitMenu, Page.Shop, Page.Equipment, Page.CloakRoom, Page.Inventory, Page.Quests, Page.RateUs, Page.VIP, Page.RemoveAds, Page.EditUserName, Page.DailyBonus,
    ];

    static bool IsShown => Display.Size != Display.WindowSize;

    public BannerTests()
    {
        game.Long("ads.banner.enabled").Set(1);
        game.Long("ads.currentrequestnumber").Set(25);
    }

    [Theory, InlineData(450, 800), InlineData(1280, 800)]
    public void TheBannerCoversNoButtonOnAnyPage(int width, int height)
    {
        Resize(width, height);
        ReopenHangar();
        List<string> covered = [];
        Look();
        foreach (var page in pages)
        {
            Request(page);
            Look();
            Request(Page.Base);
        }
        game.StartEmptyMatch(seconds: 2);
        Look();
        Play.Until(() => CurrentPage == Page.Result);
        Play.Wait(0.5);
        Look();
        game.ClosePopups();
        var mine = game.StartEmptyMatch();
        CrowdGame.Defeat(game.AddBot(1, 20, CrowdGame.Centre + new Vector3(60, 0, 0)), mine);
        Play.Wait(0.5);
        Assert.Equal(Page.Respawn, CurrentPage);
        Look();
        Assert.Empty(covered);

        void Look()
        {
            Assert.True(IsShown);
            var buttons = Scene.FindComponents<Button>().Where(button => button.Interactable).ToList();
            Assert.NotEmpty(buttons);
            covered.AddRange(buttons.Where(button => !Play.CanTap(button.Object)).Select(button => $"{button.Object.Path} on {CurrentPage}"));
        }
    }

    [Fact]
    public void TheBannerDisappearsOnceTheRemovalOfAdsIsBought()
    {
        ReopenHangar();
        Assert.True(IsShown);
        Request(Page.RemoveAds);
        Tap("RemoveAds/Panel/Buy");
        Play.Until(() => FullScreenCover.IsShown);
        Play.Wait(0.5);
        Pay();
        Play.Wait(0.1);
        Assert.False(IsShown);
    }
}
