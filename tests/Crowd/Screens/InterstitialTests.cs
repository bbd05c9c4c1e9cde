namespace Crowd.Tests;

/// <summary>Interstitial ads. Each return to the hangar counts towards the next one, but it appears only after a match.</summary>
public sealed class InterstitialTests : ScreenTest
{
    const int FirstDue = 24;

    DataLong Breaks => game.Long("ads.currentrequestnumber");

    [Fact]
    public void AnInterstitialAppearsAfterAMatchButNotAtTheStartOrAfterTheSettings()
    {
        Breaks.Set(FirstDue - 1);
        game.Return(hours: 24);
        Play.Wait(1);
        Assert.Equal((FirstDue, false), (Breaks.Value, FullScreenCover.IsShown));
        Assert.Equal(0, game.Long("ads.lastday").Value);
        game.ClosePopups();

        Breaks.Set(FirstDue - 1);
        Request(Page.Settings);
        Escape();
        Assert.Equal((FirstDue, false), (Breaks.Value, FullScreenCover.IsShown));

        EndMatch();
        Breaks.Set(FirstDue - 1);
        Escape();
        Assert.True(FullScreenCover.IsShown);
    }

    [Fact]
    public void NoInterstitialFollowsAnAdThatThePlayerChoseToWatch()
    {
        EndMatch();
        Breaks.Set(FirstDue - 1);
        Tap("Result/Panel/Double");
        Play.Until(() => !FullScreenCover.IsShown);
        Assert.DoesNotContain(Page.RemoveAds, game.ClosePopups());
        Assert.InRange(Breaks.Value, FirstDue, long.MaxValue);
        Assert.False(FullScreenCover.IsShown);
    }

    void EndMatch()
    {
        game.StartEmptyMatch(seconds: 1);
        Play.Until(() => CurrentPage == Page.Result);
        Play.Wait(1);
    }
}
