using Framework.Tests.Model.Economy;
using Vrex;

namespace Framework.Tests.Services;

public sealed class InterstitialTests : IDisposable
{
    static readonly ReferenceLongs numbers = new()
    {
        items = [.. new[] { "minrequestnumber", "freq", "currentrequestnumber", "lastday" }.Select(name => new ReferenceLong { id = $"longs.ads.{name}" })],
    };

    readonly Market market = new(() => [(numbers, new DataLongs()), (new ReferencePurchases { items = [new() { id = "noads" }] }, new DataPurchases())]);

    public void Dispose() => market.Dispose();

    [Theory]
    [InlineData(3, 2, "..+A+A+A")]
    [InlineData(0, 0, "AAAAAAAA")]
    [InlineData(0, 3, "++A++A++")]
    public void InterstitialsStartAfterSomeRoundsAndFollowTheirFrequency(int first, int frequency, string expected)
    {
        Number("minrequestnumber").Set((long)first);
        Number("freq").Set((long)frequency);
        var helper = new InterstitialAdsHelper { purchasesAds = [new(ReferenceType.Purchases, "noads")] };
        Assert.Equal(expected, Breaks(helper.CheckAvailable));

        var count = Number("currentrequestnumber").Value;
        market.Player.GetDatas<DataPurchases>(ReferenceType.Purchases)!.GetItem<DataPurchase>("noads")!.Count = 1;
        Assert.Equal("........", Breaks(helper.CheckAvailable));
        Assert.Equal(count, Number("currentrequestnumber").Value);
    }

    [Theory]
    [InlineData(0, "++++++")]
    [InlineData(-1, "AAAAAA")]
    [InlineData(3, "++A++A")]
    public void AFrequencyOfZeroMeansNoInterstitialsAndANegativeOneMeansAlways(int frequency, string expected)
    {
        Number("freq").Set((long)frequency);
        var helper = new InterstialAdsHelper { purchaseAds = new(ReferenceType.Purchases, "noads") };
        Assert.Equal(expected, Breaks(() => { helper.ShowADS(); return true; }, expected.Length));
    }

    [Fact]
    public void TheFirstInterstitialOfADayIsFollowedByAnOfferToRemoveAdsAlsoIfTheClockIsCorrected()
    {
        var windows = new Receiver();
        new SceneObject("UI").Add<UIMain>(hub => hub.mode = UIInstantiateMode.None).AddSubscriber(windows);
        var helper = new InterstitialAdsHelper();
        // The second day begins, and then the clock is set back to a moment before midnight.
        foreach (var seconds in new[] { 0, 3600, 15 * 3600 + 1, -20, 30 })
        {
            Clock.SetNow(Clock.Now.AddSeconds(seconds));
            helper.CheckAvailable();
            market.Ads.End!(true);
        }
        Assert.Equal(2, windows.Heard.Count(heard => heard.Message == Message.RequestPage && heard.Parameters is [Page.RemoveAds]));
    }

    [Theory]
    [InlineData("Base", false)]               // the first page after the start
    [InlineData("GameMode Result Base", true)]
    [InlineData("GameMode Result Base Settings Base", false)]
    public void InterstitialsAreShownOnlyBetweenRounds(string pages, bool expected)
    {
        var hub = new SceneObject("UI").Add<UIMain>(hub => hub.mode = UIInstantiateMode.None);
        foreach (var page in pages.Split(' ')) hub.Reaction(Message.RequestPage, [Enum.Parse<Page>(page)]);
        new InterstitialAdsHelper().CheckAvailable();
        Assert.Equal(expected, market.Ads.End != null);
    }

    [Theory]
    [InlineData("GameMode Fail Base", false)]
    [InlineData("GameMode BattleContinue GameMode Result Base", true)]
    public void AfterALostRoundThereIsNoOfferToRemoveAds(string pages, bool expected)
    {
        var windows = new Receiver();
        var hub = new SceneObject("UI").Add<UIMain>(hub => hub.mode = UIInstantiateMode.None);
        hub.AddSubscriber(windows);
        foreach (var page in pages.Split(' ')) hub.Reaction(Message.RequestPage, [Enum.Parse<Page>(page)]);
        new InterstitialAdsHelper().CheckAvailable();
        market.Ads.End!(true);
        Assert.Equal(expected, windows.Heard.Exists(heard => heard.Parameters is [Page.RemoveAds]));
    }

    /// <summary>Returns a letter for each break between rounds: "A" for an ad, "+" if ads are allowed but none is shown, "." if they are not allowed.</summary>
    string Breaks(Func<bool> pass, int count = 8)
    {
        var breaks = "";
        for (var i = 0; i < count; i++)
        {
            var before = market.Ads.End;
            var allowed = pass();
            breaks += !ReferenceEquals(market.Ads.End, before) ? 'A' : allowed ? '+' : '.';
        }
        return breaks;
    }

    DataLong Number(string name) => market.Player.GetDatas<DataLongs>(ReferenceType.Longs)!.GetItem<DataLong>($"longs.ads.{name}")!;
}
