using Framework.Tests.Model.Economy;
using Vrex;

namespace Framework.Tests.Services;

public sealed class MediationTests : IDisposable
{
    readonly Market market = new();
    readonly List<string> shown = [];

    public void Dispose() => market.Dispose();

    [Theory]
    [InlineData("AABAABAAB", 0)]
    [InlineData("AAAABAABA", 1)]
    public void AdNetworksTakeTurnsAndOneWithoutAnAdIsSkipped(string expected, int refusals)
    {
        var ads = Open(Network("A", StaticType.AdsPlain), Network("B", StaticType.AdsAdmob, refusals));
        foreach (var _ in expected) ads.ShowAds("rewarded", null);
        Assert.Equal(expected, string.Concat(shown));
    }

    [Fact]
    public void WithoutAnAdNetworkThereIsNoAdAndOneLogLine()
    {
        bool? result = null;
        var ads = Open();
        for (var ask = 0; ask < 5; ask++) Assert.False(ads.AdAvailable("rewarded"));
        ads.ShowAds("rewarded", watched => result = watched);
        Assert.False(result);
        Assert.Single(market.Lines, line => line.Text == "All ads is not AVAILABLE");
    }

    [Fact]
    public void AnAdNetworkWithoutPlacementsIsSkipped()
    {
        var ads = Open(Network("A", StaticType.AdsPlain), Network("B", StaticType.AdsAdmob));
        new SceneObject("Placeholder").Add<AdsManager>();
        for (var ad = 0; ad < 3; ad++) ads.ShowAds("rewarded", null);
        Assert.Equal("BBB", string.Concat(shown));
    }

    [Fact]
    public void SavedNumbersChangeTheOrderOfAdNetworks()
    {
        var ads = Open(Network("A", StaticType.AdsPlain), Network("B", StaticType.AdsAdmob));
        market.Bought.Set(1L);
        ads.advertisements[0].dataLongId = ads.advertisements[0].dataLongOrderId = "longs.bought";
        ads.Init();
        for (var ad = 0; ad < 4; ad++) ads.ShowAds("rewarded", null);
        Assert.Equal("BABA", string.Concat(shown));

        market.Bought.Set(3L);
        shown.Clear();
        for (var ad = 0; ad < 8; ad++) ads.ShowAds("rewarded", null);
        Assert.Equal("BAAABAAA", string.Concat(shown));
    }

    [Fact]
    public void APlacementOfACustomClassShowsItsOwnAds()
    {
        var results = new List<bool>();
        new SceneObject("Cinema").Add<AdsManager>(network => network.placementsList = [new Cinema { placementId = "rewarded" }, new() { placementId = "plain" }]);
        var ads = Open(StaticType.AdsPlain);
        Assert.True(ads.AdAvailable("rewarded"));
        ads.ShowAds("rewarded", results.Add);
        ads.ShowAds("plain", results.Add);
        Assert.Equal([true, false], results);
    }

    [Theory]
    [InlineData("app", "Linux", "first")]
    [InlineData("app", "Windows", "")]
    [InlineData("banner", "Linux", "")]
    public void TheFirstIdWithTheNameAndPlatformIsUsed(string name, string platform, string expected)
    {
        var ads = Open();
        ads.ids =
        [
            new() { name = "app", idPlatforms = [new() { platform = "Linux", id = "first" }, new() { platform = "Linux", id = "second" }] },
            new() { name = "app", idPlatforms = [new() { platform = "Windows", id = "later" }] },
        ];
        Assert.Equal(expected, ads.GetId(name, platform));
    }

    AdsContainer Open(params StaticType[] networks)
    {
        var ads = new SceneObject("Container").Add<AdsContainer>(ads => ads.advertisements =
            [.. networks.Select((network, place) => new AdsMediationSettings { staticType = network, count = 2 - place, dataLongId = "", dataLongOrderId = "" })]);
        ads.Init();
        return ads;
    }

    StaticType Network(string name, StaticType type, int refusals = 0)
    {
        new SceneObject(name).Add(new FakeNetwork(name, type, shown, refusals));
        return type;
    }

    sealed class Cinema : AdsPlacementBase
    {
        public override bool Ready => true;
        public override void Show(params object?[] parameters) => OnAdsComplete?.Invoke(placementId, true);
    }

    sealed class FakeNetwork(string name, StaticType type, List<string> shown, int refusals) : StaticBehaviour, IADS
    {
        public override StaticType StaticType => type;
        public void Init() { }
        public bool AdAvailable(string placementId) => refusals-- <= 0;
        public void ShowAds(string placementId, Action<bool>? callback) => shown.Add(name);
        public void StopAds(string placementId) { }
    }
}
