using Vrex;

namespace Framework.Tests.Services;

public sealed class AdsTests : IDisposable
{
    const string Cross = "AdsHouse/Screen/Close";

    readonly ServedGame game = new ServedGame().Start();

    static IADS Ads => MonoBehaviourBase.AdsManager!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void OnlyAnAdWatchedToTheEndPays()
    {
        var random = new Random(1);
        int watched = 0, rewards = 0, answers = 0;
        for (var ad = 0; ad < 100; ad++)
        {
            Clock.Scale = ad % 2; // A game that stands still behind an ad must not hold it up.
            Ads.ShowAds("rewarded", Count);
            Ads.ShowAds("rewarded", result => Assert.False(result));
            if (random.Next(2) == 0)
            {
                Watch(random.NextSingle() * 4.5f);
                Play.Tap(Cross);
            }
            else
            {
                Watch(5.1f);
                watched++;
            }
            Assert.Null(Scene.Find(Cross));
        }
        Assert.Equal((100, watched), (answers, rewards));
        Assert.InRange(watched, 20, 80);
        Assert.Empty(game.Errors);

        void Count(bool result)
        {
            answers++;
            if (result) rewards++;
        }
    }

    [Fact]
    public void EscapeClosesTheAdButNotTheWindowBelow()
    {
        Tell(Message.RequestPage, Page.Settings);
        bool? result = null;
        Ads.ShowAds("interstitial", shown => result = shown);
        for (var i = 0; i < 10; i++)
        {
            Play.Wait(0.05);
            Play.Strike(Key.Escape);
        }
        Assert.Null(result); // Nobody can have seen the ad when the series began.
        Play.Wait(0.4);
        Play.Strike(Key.Escape);
        Assert.True(result);
        Assert.Equal(Page.Settings, CurrentPage);
        Play.Strike(Key.Escape);
        Assert.Equal(Page.Base, CurrentPage);
    }

    /// <param name="frames">Number of the ad's last frames that the press takes: a key works when it goes down, the mouse when it is released.</param>
    [Theory]
    [InlineData(Key.Escape, 1)]
    [InlineData(Key.MouseLeft, 2)]
    public void AnAdThatIsClosedInItsLastFramePays(Key key, int frames)
    {
        bool? result = null;
        var length = 0;
        Ads.ShowAds("rewarded", watched => result = watched);
        for (; result == null; length++) Play.Frames(1);
        result = null;
        Watch(0.1f);
        Ads.ShowAds("rewarded", watched => result = watched);
        Play.MoveTo(Play.MiddleOf(Cross));
        Play.Frames(length - frames - 1);
        Assert.Null(result);
        Play.Strike(key);
        Assert.True(result);
    }

    [Fact]
    public void ABannerIsShownOnceAlthoughItIsNotReportedAsAvailable()
    {
        Assert.False(Ads.AdAvailable("banner"));
        Ads.ShowAds("banner", null);
        Ads.ShowAds("banner", null);
        Play.Frames(1);
        Assert.Single(Scene.FindComponents<AdvertView>());
        Ads.StopAds("banner");
        Ads.StopAds("banner");
        Play.Frames(1);
        Assert.Empty(Scene.FindComponents<AdvertView>());
    }

    [Theory, InlineData(450, 800), InlineData(1280, 800)]
    public void ABannerReducesTheHeightOfTheGameUntilAdsAreRemoved(int width, int height)
    {
        Resize(width, height);
        Ads.ShowAds("banner", null);
        Play.Frames(1);
        var strip = Play.Find("AdsHouse/Banner/Strip").Transform;
        Assert.Equal(height - strip.Size.Y * strip.WorldScale.Y, Display.Size.Y, 1f);
        Assert.Equal(0, Play.Find("UI").Transform.PointToWorld(new(Play.Find("UI").Transform.Area.Min, 0)).Y, 0.01);
        Assert.Equal(0, strip.PointToWorld(new(strip.Area.Max, 0)).Y, 1f);

        ServedGame.Product("quiet").Final(MonoBehaviourBase.Payer!, "paid");
        Play.Frames(1);
        Assert.Equal(new Vector2(width, height), Display.Size);
        Assert.Empty(Scene.FindComponents<BannerStrip>(evenInactive: true));
    }

    [Fact]
    public void AdsShowEachGameInTurnWithItsPictureAndName()
    {
        var unseen = Scene.FindComponent<AdsHouse>()!.adverts.ToList();
        while (unseen.Count > 0)
        {
            Ads.ShowAds("interstitial", null);
            Play.Frames(1);
            var view = Scene.FindComponent<AdvertView>()!;
            var advertised = Assert.Single(unseen, view.picture!.Picture!.Name.Contains);
            unseen.Remove(advertised);
            Assert.Contains($"\"title\": \"{view.title!.Text.Split('\n')[0]}\"", File.ReadAllText($"{ContentFolder.FullPath}/{advertised}/game.json"));
            Play.Tap(Cross);
        }
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheFirstAdIsNotTheSameAfterEachStart()
    {
        var firsts = new HashSet<string>();
        for (var frames = 1; frames <= 3; frames++)
        {
            game.Start();
            Play.Frames(frames);
            Ads.ShowAds("interstitial", null);
            firsts.Add(Scene.FindComponent<AdvertView>()!.title!.Text);
        }
        Assert.InRange(firsts.Count, 2, 3);
    }

    [Fact]
    public void ABannerDoesNotInterruptARewardedAd()
    {
        bool? result = null;
        Ads.ShowAds("rewarded", watched => result = watched);
        Ads.ShowAds("banner", null);
        Ads.ShowAds("interstitial", shown => Assert.False(shown));
        Watch(5.1f);
        Assert.True(result);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void LoadingAnAdIsRetriedEveryThreeSeconds()
    {
        var house = Scene.FindComponent<AdsHouse>()!;
        var adverts = house.adverts;
        Ads.ShowAds("rewarded", null);
        house.adverts = [];
        Watch(5.1f);
        Assert.False(house.AdAvailable("rewarded"));
        Watch(4);
        house.adverts = adverts;
        Watch(1);
        Assert.False(house.AdAvailable("rewarded"));
        Watch(1.5f);
        Assert.True(house.AdAvailable("rewarded"));
    }

    static void Watch(float seconds)
    {
        for (; seconds > 0; seconds -= Clock.LongestFrame) Game.Frame(Clock.LongestFrame);
        Play.Frames(1);
    }
}
