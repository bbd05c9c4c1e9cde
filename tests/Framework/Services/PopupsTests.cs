using Vrex;

namespace Framework.Tests.Services;

public sealed class PopupsTests : IDisposable
{
    readonly ServedGame game = new ServedGame().Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ThePlayerIsAskedForARatingUntilHeGivesOne()
    {
        var helper = new Moment();
        helper.Init(MonoBehaviourBase.Payer!);
        Play.Wait(0.2);
        Assert.Equal(Page.RateUs, CurrentPage);
        Tap("RateUs/Panel/Rate");
        Assert.Equal(Page.RateUs, CurrentPage);
        Tap("RateUs/Panel/Later");
        Assert.Equal(Page.Base, CurrentPage);

        helper.Init(MonoBehaviourBase.Payer!);
        Play.Wait(0.2);
        Tap("RateUs/Panel/Stars/5");
        Tap("RateUs/Panel/Stars/4");
        Tap("RateUs/Panel/Rate");
        Assert.Equal(Page.Base, CurrentPage);
        Assert.EndsWith("""{"rate":4}}""", File.ReadLines(game.PathOf("events.jsonl")).Last());

        helper.Init(MonoBehaviourBase.Payer!);
        Play.Wait(0.2);
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void VisitingTheSocialPageIsRewardedOnceAndNeedsAnAddress()
    {
        var window = Resources.Load<Template>("UI/Windows/SocialPage")!.Create(Play.Find("UI/Windows").Transform).Get<WindowInstagram>()!;
        window.reward = new() { id = "gift", category = "gift", ResourceId = "resources.gold", amount = 5 };
        Play.Frames(1);
        Request(Page.Instagram);
        Play.Frames(2);
        Assert.Equal((Page.Base, 100), (CurrentPage, ServedGame.Gold));

        window.companyInstagramUrl = "our page";
        for (var visit = 0; visit < 2; visit++)
        {
            Request(Page.Instagram);
            Tap("SocialPage/Panel/Open");
            Assert.Equal((Page.Base, 105), (CurrentPage, ServedGame.Gold));
        }
    }

    [Fact]
    public void ClosingANoticeReturnsToThePreviousPage()
    {
        Request(Page.NoAds, Page.Settings);
        Tap("NoAds/Panel/Ok");
        Assert.Equal(Page.Settings, CurrentPage);
    }

    [Fact]
    public void TheOfferToRemoveAdsClosesAfterThePurchase()
    {
        Scene.FindComponent<WindowGetADSFreeMergeGame>(evenInactive: true)!.purchaseId = "quiet";
        Request(Page.RemoveAds);
        Assert.Equal("Only 0.99 USD", TextOf("RemoveAds/Panel/Buy/Label"));
        Tap("RemoveAds/Panel/Buy");
        Assert.Equal(Page.RemoveAds, CurrentPage);
        Play.Tap("TestStore/Dialog/Panel/Buy");
        Assert.Equal((Page.Base, 1), (CurrentPage, ServedGame.Product("quiet").Count));
    }

    [Theory]
    [InlineData(false, "Only the ads you choose to watch.")]
    [InlineData(true, "No banners, and only the ads you choose to watch.")]
    public void TheOfferToRemoveAdsMentionsBannersOnlyIfOneIsShown(bool hasBanner, string expected)
    {
        if (hasBanner) MonoBehaviourBase.AdsManager!.ShowAds("banner", null);
        Play.Frames(1);
        Request(Page.RemoveAds);
        Assert.Equal(expected, TextOf("RemoveAds/Panel/Text"));
    }

    static void Request(params object[] pages)
    {
        Tell(Message.RequestPage, pages);
        Play.Frames(1);
    }

    sealed class Moment : RateUsHelperBase;
}
