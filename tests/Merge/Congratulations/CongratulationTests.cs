namespace Merge.Tests.Congratulations;

public sealed class CongratulationTests : IDisposable
{
    readonly MergeGame game = new(hasScreen: true);

    public CongratulationTests()
    {
        MergeGame.Enter();
        game.Tutorial.Complete();
    }

    public void Dispose() => game.EndWithoutErrors();

    [Theory]
    [InlineData(Page.Congratulation, Page.None, Page.Base)]
    [InlineData(Page.CongratulationBoost, Page.BoostShop, Page.BoostShop)]
    public void ClosingAPrizeReturnsToThePageBeforeIt(Page page, Page from, Page next)
    {
        Open(page, from, new ReferenceRewardUniversal { ResourceId = "resources.gems", amount = 1500, textRight = "{0} gems" });
        Assert.Equal("1,500 gems", Text("Congratulation"));
        Assert.Equal(Resources.Load<Picture>("UI/Icons/Resources/gems"), Find("Congratulation/Panel/Icon").Get<Image>()!.Picture);
        Play.Tap("UI/Windows/Congratulation/Panel/Exit");
        Play.Wait(0.2);
        Assert.Equal(next, CurrentPage);
    }

    [Fact]
    public void AShipAsAPrizeHasALargePicture()
    {
        var ship = game.Unit(3).Reference!;
        Open(Page.CongratulatePrice, new ReferenceRewardUniversal { resourceType = ReferenceType.Units, ResourceId = ship.Id, amount = 1 });
        Assert.Equal(Resources.Load<Picture>(ship.IconSlot), Find("Congratulation/Panel/Icon").Get<Image>()!.Picture);
    }

    [Fact]
    public void AnUpgradeIsShownWithTheDescriptionOfItsGrade()
    {
        var bonus = game.Get<DataPermanentBonus>(ReferenceType.PermatentBonuses, "permanentBonuses.trackEarning");
        bonus.Grade = 2;
        Open(Page.Upgrade, bonus);
        Assert.Equal(bonus.CurrentGrade!.Description, Text("CongratulationUpgrade"));
    }

    /// <summary>The time is the requested number of seconds, or that of the window if none is requested.</summary>
    [Theory]
    [InlineData(Page.CongratulationFeature, 0, 15)]
    [InlineData(Page.CongratulationFeature, 1, 1)]
    [InlineData(Page.BonusInfo, 0, 5)]
    public void AnnouncementsCloseByThemselvesInTime(Page page, int asked, double seconds)
    {
        Open(page, "UI/Icons/Elements/wheel", "harbour_boost", asked, new ReferenceRewardUniversal { TextLeft = "harbour_boost", icon = "UI/Icons/Elements/boost" });
        Assert.Equal("Boost", Text(page.ToString()));
        Play.Wait(seconds - 0.2);
        Assert.Equal(page, CurrentPage);
        Play.Wait(0.3);
        Assert.Equal(Page.Base, CurrentPage);
    }

    static string Text(string window) => TextOf(window + "/Panel/Text");

    static void Open(params object?[] parameters)
    {
        Tell(Message.RequestPage, parameters);
        Play.Wait(0.1);
    }
}
