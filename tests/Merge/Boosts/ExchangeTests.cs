namespace Merge.Tests;

/// <summary>Tests the exchange of gold for pearls. A pearl costs 10,000 gold.</summary>
public sealed class ExchangeTests : IDisposable
{
    const string Panel = "CurrencyExchange/Panel", Field = $"{Panel}/Count/Field/Text";

    readonly MainPageScene mainPage = new();

    MergeGame Game => mainPage.Game;
    static string Count => Find(Field).Get<TextInput>()!.Text;
    static bool CanBuy => Find($"{Panel}/Exchange").Get<Button>()!.Interactable;

    public void Dispose() => mainPage.Dispose();

    [Theory]
    [InlineData(45000, "Max", "4")]
    [InlineData(45000, "Max Plus", "4")]
    [InlineData(45000, "Plus Plus Minus", "2")]
    [InlineData(45000, "Max Min Minus", "1")]
    [InlineData(9999, "Max", "1")]
    [InlineData(1e30, "Max", "100,000cc")]
    public void TheCountButtonsStayWithinWhatThePlayerCanPay(double gold, string buttons, string count)
    {
        Game.Gold.Set(gold);
        MainPageScene.Open(Page.CurrencyExchange);
        foreach (var button in buttons.Split(' ')) Tap($"{Panel}/Count/{button}");
        Assert.Equal(count, Count);
        Assert.Equal(gold >= 10000, CanBuy);
    }
    /// <summary>The text is not reformatted while the player types. An abbreviated amount is cleared when typing starts.</summary>
    [Theory]
    [InlineData("Min", "2", "12", true)]
    [InlineData("Min", "0000", "10,000", true)]
    [InlineData("Min", "2x", "12", true)]
    [InlineData("Min", "99999999", "199,999k", false)]
    [InlineData("Max", "20", "20", true)]
    [InlineData("Max", "0", "1", true)]
    [InlineData("Max", "", "1,234k", true)]
    public void ATypedCountIsCorrectedAndFormatted(string button, string typed, string count, bool canPay)
    {
        Game.Gold.Set(12345670000.0);
        MainPageScene.Open(Page.CurrencyExchange);
        Tap($"{Panel}/Count/{button}");
        Tap(Field);
        Play.Strike(Key.End);
        foreach (var letter in typed) Play.Type($"{letter}");
        Play.Strike(Key.Enter);
        Assert.Equal((count, canPay), (Count, CanBuy));
    }

    /// <summary>The last grades of both upgrades for pearls cost 19,683,000,000,000 each.</summary>
    [Theory]
    [InlineData(9, 4e13, false)]
    [InlineData(9, 3e13, true)]
    [InlineData(10, 0, false)]
    public void PearlsAreOnlySoldAsLongAsThereAreUpgradesToPay(long grade, double pearls, bool isSold)
    {
        Game.Gold.Set(45000.0);
        foreach (var bonus in Game.Player.GetDatas<DataPermanentBonuses>(ReferenceType.PermatentBonuses)!.Items.Cast<DataPermanentBonus>()) bonus.Grade = grade;
        Game.Resource("premium").Set(pearls);
        MainPageScene.Open(Page.CurrencyExchange);
        Assert.Equal((isSold, isSold, isSold), (CanBuy, Shows($"{Panel}/Count"), Shows("Harbour/Top/Column/Resources/ItemResource [resources.premium]/More")));
        Assert.Equal(isSold ? "" : "You don’t need any more pearls", TextOf($"{Panel}/Obstacle"));
        Find($"{Panel}/Exchange").Get<Button>()!.Clicked.Send();
        Play.Wait(0.2);
        Assert.Equal(isSold ? 35000 : 45000, Game.Gold.Value);
    }

    [Fact]
    public void ADoubleClickExchangesTheChosenAmountOnce()
    {
        Game.Gold.Set(45000.0);
        Tell(Message.RequestPage, Page.CurrencyExchange, Page.Shop);
        Play.Frames(2);
        Tap($"{Panel}/Count/Plus");
        Assert.Equal("20,000", TextOf($"{Panel}/Exchange/Price/ItemPriceViewExchange[actions.goldtopremium.price]/Texts/Amount"));
        var exchange = Play.MiddleOf(Find($"{Panel}/Exchange"));
        Play.Tap(exchange);
        Play.Tap(exchange);
        Play.Wait(0.2);
        Assert.Equal((25000, 2, "1"), (Game.Gold.Value, Game.Resource("premium").Value, Count));
        Assert.Single(mainPage.Heard(Message.Exchange));

        Tap($"{Panel}/Close");
        Assert.Equal(Page.Shop, CurrentPage);
    }
}
