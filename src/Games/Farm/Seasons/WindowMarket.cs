namespace Vrex.UI;

/// <summary>
/// Both ends of the way to the market: it tells what the season would bring and leads to the harvest, or it hands over the
/// seeds and begins the next season.
/// </summary>
public class WindowMarket : WindowAdOffer
{
    /// <summary>What one seed adds to all income.</summary>
    public const int PercentPerSeed = 2;

    const int Digits = 3;

    /// <summary>This is the window of the season's end, which has only the button and <see cref="value4"/>.</summary>
    public bool nextSeason;

    public Button btnClose = null!, btnMarket = null!;
    public Label title = null!, buttonText = null!;

    /// <summary>The explanation, how many plots are planted, and the caption of the time left.</summary>
    public Label text1 = null!, text2 = null!, text3 = null!;

    /// <summary>The seeds by now, the income that they add, the time left, and the seeds gained.</summary>
    public Label value1 = null!, value2 = null!, value3 = null!, value4 = null!;
    public Transform imagesRectLocked = null!, imagesRectUnlocked = null!;

    /// <summary>What goes with the time left: its field, and the sign of an ad on the button.</summary>
    public List<SceneObject> whileWaiting = [];

    long opened;

    Countdown TimeLeft => field ??= new(value3, periods: 3);
    RequirementTimeResource MarketOpens => Farm.Reference.timeMarketOpens;
    bool HasEnoughPlots => opened >= Farm.Reference.marketOpensAt;

    public void CheckToMarket()
    {
        var price = Farm.Reference.marketPrice;
        if (nextSeason) NextSeason();
        else if (!HasEnoughPlots) Close(-1);
        else if (MarketOpens.Left <= 0) ToHarvest();
        else if (price.Check(Payer!, 1)) price.Pay(Payer!, OnAdsComplete, 1);
    }

    public void ToHarvest()
    {
        Request(Page.Harvest);
        SendToUI(Message.ToHarvest);
    }

    public void NextSeason()
    {
        Farm.NextSeason();
        SendToUI(Message.NextSeason);
        Request(Page.NextSeasonBonus);
    }

    protected override void Init()
    {
        if (!nextSeason) btnClose.Clicked.Add(() => Request(Page.Base));
        btnMarket.Clicked.Add(CheckToMarket);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        var seeds = Math.Floor(Farm.CalculateSeeds());
        if (nextSeason) value4.Text = Gain(seeds);
        else ShowOffer(seeds);
    }

    /// <summary>From the season's end there is no way back: the harvest is sold.</summary>
    protected override void OnFrame()
    {
        if (nextSeason) return;
        base.OnFrame();
        if (HasEnoughPlots) ShowWait(MarketOpens.Left);
    }

    /// <summary>Whoever leaves the harvest again finds the market open: the ad was for all of the wait.</summary>
    protected override void Reward()
    {
        MarketOpens.DataResource?.Set(0);
        ToHarvest();
    }

    void ShowOffer(double seeds)
    {
        opened = Farm.Slots.Plots.Count(plot => plot.IsFilled);
        title.Text = "market_title".Translate();
        imagesRectUnlocked.Object.Active = HasEnoughPlots;
        imagesRectLocked.Object.Active = text2.Object.Active = !HasEnoughPlots;
        text1.Text = (HasEnoughPlots ? "market_about" : "market_requirement").Translate();
        text2.SetText(() => string.Format("market_plots".Translate(), opened, Farm.Reference.marketOpensAt));
        (value1.Text, value2.Text) = (Gain(seeds), Gain(seeds * PercentPerSeed) + "%");
        ShowWait(HasEnoughPlots ? MarketOpens.Left : -1);
    }

    void ShowWait(double left)
    {
        buttonText.Text = (!HasEnoughPlots ? "market_button_understood" : left <= 0 ? "market_button_toMarket" : "market_button_ad").Translate();
        text3.Object.Active = value3.Object.Active = left >= 0;
        foreach (var thing in whileWaiting) thing.Active = left >= 0;
        TimeLeft.Show(left);
    }

    static string Gain(double amount) => "+" + amount.ToFormatNumberFarm(Digits);
}
