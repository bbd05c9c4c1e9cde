using static Traffic.Tests.TrafficGame;

namespace Traffic.Tests;

public sealed class BannerTests : IDisposable
{
    readonly TrafficGame game = new();

    public BannerTests() => Scene.FindComponent<AdsHouse>()!.ShowAds("banner", null);

    public void Dispose() => game.Dispose();

    /// <summary>Buttons that can't be pressed, neither at the end of a list nor at its beginning.</summary>
    static IEnumerable<string> Covered => CoveredAt(0).Intersect(CoveredAt(1));

    static List<string> CoveredAt(float scrollPosition)
    {
        foreach (var list in Scene.FindComponents<ScrollView>()) list.NormalizedPosition = new(0, scrollPosition);
        Play.Frames(1);
        return [.. Scene.FindComponents<Button>().Where(button => button.Interactable && !Play.CanTap(button.Object)).Select(button => $"{button.Object.Path} on {CurrentPage}")];
    }

    [Theory, InlineData(450, 800), InlineData(960, 1080), InlineData(1280, 800)]
    public void TheBannerCoversNoButtonOnAnyPage(int width, int height)
    {
        Resize(width, height);
        List<string> covered = [];
        Look();
        game.Money.Set(100_000);
        foreach (var page in new[] { Page.Settings, Page.RateUs, Page.RemoveAds, Page.Shop })
        {
            Request(page);
            Look();
        }
        Request(Page.Base);
        GoToLevel(7);
        DriveAlone(0.6f);
        Bump();
        Play.Wait(1);
        Assert.True(Shows(Fail + "Revive") && Shows(Fail + "Buttons/Place/Again"));
        Look();
        Tap(Fail + "Buttons/Place/Again");
        DriveAlone();
        Assert.Equal(Page.Result, CurrentPage);
        Look();
        Assert.Empty(covered);

        void Look() => covered.AddRange(Covered);
    }

    [Fact]
    public void TheBannerDisappearsOnceTheRemovalOfAdsIsBought()
    {
        Play.Frames(1);
        Assert.NotEqual(Display.WindowSize, Display.Size);
        Request(Page.Settings);
        Request(Page.RemoveAds);
        Tap("RemoveAds/Panel/Buy");
        Pay();
        Play.Wait(0.1);
        Assert.Equal(Display.WindowSize, Display.Size);
    }
}
