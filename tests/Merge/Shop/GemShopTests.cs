namespace Merge.Tests;

/// <summary>Tests purchases of gems and of the removal of ads in the test store.</summary>
public sealed class GemShopTests : IDisposable
{
    const string Goods = "UI/Windows/GemShop/Panel/Goods/Content", Dialog = "TestStore/Dialog/Panel";

    readonly MergeGame game = new(hasScreen: true);

    public GemShopTests() => MergeGame.Enter();

    public void Dispose() => game.EndWithoutErrors();

    [Fact]
    public void GemsAreDeliveredOnlyAfterThePayment()
    {
        game.Gems.Set(0.0);
        Open();
        TapAnywhere(Goods + "/Packs/ItemShopGem[quorvel.brindlemoor.purchases.gems2]/Buy");
        TapAnywhere(Dialog + "/Cancel");
        Assert.Equal(0, game.Gems.Value);
        TapAnywhere(Goods + "/Packs/ItemShopGem[quorvel.brindlemoor.purchases.gems2]/Buy");
        TapAnywhere(Dialog + "/Buy");
        Assert.Equal(500, game.Gems.Value);
        TapAnywhere(Goods + "/Offer/Buy");
        TapAnywhere(Dialog + "/Buy");
        Assert.Equal(1700, game.Gems.Value);
    }

    /// <summary>This includes players who already have all berths and lanes that ranks bring.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1e6)]
    public void VipGivesTheBenefitsListedInItsWindow(double experience)
    {
        game.Resource("experience").Increment(experience);
        game.Gold.Set(1000.0);
        game.Gems.Set(0.0);
        var earning = game.Unit(1).CurrentEarning;
        var berths = game.Board.Items.Count;
        var lanes = game.Board.Spawns;
        game.Get<DataPurchase>(ReferenceType.Purchases, "quorvel.brindlemoor.purchases.vip").Final(game.Player, "1");
        Assert.Equal((2000, 500), (game.Gold.Value, game.Gems.Value));
        Assert.Equal((2 * earning, berths + 1, lanes + 1), (game.Unit(1).CurrentEarning, game.Board.Items.Count, game.Board.Spawns));
    }

    /// <summary>The removal of ads takes the place of the offer until it is bought.</summary>
    [Fact]
    public void AnExpiredOfferIsReplacedByTheRemovalOfAds()
    {
        Open();
        Assert.Equal("9.99USD", Play.Find(Goods + "/Offer/Before").Get<Label>()!.Text);
        Play.Wait(1);
        Assert.StartsWith("23:59:", Play.Find(Goods + "/Offer/Time/Label").Get<Label>()!.Text);
        Assert.Null(Scene.Find(Goods + "/NoAds"));

        Clock.SetNow(Clock.Now.AddHours(24));
        Play.Wait(1.1);
        Assert.Null(Scene.Find(Goods + "/Offer"));
        TapAnywhere(Goods + "/NoAds/Buy");
        TapAnywhere(Dialog + "/Buy");
        Assert.Null(Scene.Find(Goods + "/NoAds"));
    }

    [Theory]
    [InlineData(Page.None, Page.Base)]
    [InlineData(Page.Shop, Page.Shop)]
    public void ClosingTheGemShopReturnsToThePreviousPage(Page from, Page to)
    {
        Tell(Message.RequestPage, from == Page.None ? [Page.GemShop] : [Page.GemShop, from]);
        Play.Wait(0.2);
        Tap("GemShop/Panel/Header/ItemHeader/Close");
        Play.Wait(0.5);
        Assert.Equal(to, CurrentPage);
        Assert.False(Shows("GemShop"));
    }

    [Theory]
    [InlineData("adsfirstremove")]
    [InlineData("adsremove")]
    [InlineData("vip")]
    public void TheRemovalOfAdsIsNotOfferedTwice(string product)
    {
        game.Get<DataPurchase>(ReferenceType.Purchases, "quorvel.brindlemoor.purchases." + product).Final(game.Player, "1");
        Open();
        Clock.SetNow(Clock.Now.AddHours(24));
        Play.Wait(1.1);
        Assert.Null(Scene.Find(Goods + "/NoAds"));

        Tell(Message.RequestPage, Page.Career, 2);
        Assert.Equal((true, false), (Shows("Career/Panel/Settings/Rows"), Shows("Career/Panel/Settings/Rows/NoAds")));
    }

    static void Open() => TapAnywhere(Play.Find("ItemResource [resources.gems]").Path + "/More");
}
