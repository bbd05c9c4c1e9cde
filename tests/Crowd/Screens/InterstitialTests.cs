namespace Crowd.Tests;

/// <summary>Every return to the hangar is a break, but not each is a good moment for an interstitial.</summary>
public sealed class InterstitialTests : ScreenTest
{
    const int Quiet = 90, FirstDue = 24;

    DataLong Breaks => game.Long("ads.currentrequestnumber");

    [Fact]
    public void NeitherItNorTheOfferGreetsThePlayerAndOneComesOnceTheQuietIsOver()
    {
        MakeOneDue();

        game.Return(hours: 24);
        Play.Wait(1);
        Assert.Equal((FirstDue, false), (Breaks.Value, Cover.IsShown));
        Assert.Equal(0, game.Long("ads.lastday").Value);
        game.ClosePopups();

        MakeOneDue();
        ComeBack();
        Assert.True(Cover.IsShown);
    }

    [Theory]
    [InlineData("Hangar/Followers")]
    [InlineData("Result/Panel/Double")]
    public void NoneFollowsAnAdThatThePlayerAskedFor(string button)
    {
        if (button.StartsWith("Result"))
        {
            game.StartEmptyMatch(seconds: 1);
            Play.Until(() => CurrentPage == Page.Result);
        }
        MakeOneDue();
        var ads = TakeOverAds();

        Tap(button);
        var askedFor = ads.End!;
        askedFor(true);

        Assert.DoesNotContain(Page.RemoveAds, game.ClosePopups());
        Assert.True(Breaks.Value >= FirstDue);
        Assert.Same(askedFor, ads.End);
    }

    /// <summary>At the next break, and long after the last ad.</summary>
    void MakeOneDue()
    {
        Breaks.Set(FirstDue - 1);
        game.Resource("time.advert").Set(ExtensionsBase.CurrentTime() - Quiet - 1);
    }
}
