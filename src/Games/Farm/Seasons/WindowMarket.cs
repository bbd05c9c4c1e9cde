namespace Vrex.UI;

/// <summary>
/// Window of the market. Before the harvest, it shows the seeds that the season would bring, and leads to the harvest. After the harvest, it
/// gives the seeds and starts the next season.
/// </summary>
public class WindowMarket : WindowAdOffer
{
    /// <summary>Per cent by which one seed raises the income at the start of a season. Bonuses can raise this later.</summary>
    public const int PercentPerSeed = 2;

    const int Digits = 3;

    /// <summary>Whether this is the window after the harvest. It only has the button and <see cref="value4"/>.</summary>
    public bool nextSeason;

    public Button btnClose = null!, btnMarket = null!;
    public Label title = null!, buttonText = null!;

    /// <summary>Explanation of the market, or the request to plant more plots.</summary>
    public Label text1 = null!;

    /// <summary>Number of planted plots, shown while there are too few.</summary>
    public Label text2 = null!;

    /// <summary>Caption of the time until the market opens.</summary>
    public Label text3 = null!;

    /// <summary>Seeds that the season would bring now.</summary>
    public Label value1 = null!;

    /// <summary>Per cent by which the season's seeds would raise the income of the next season.</summary>
    public Label value2 = null!;

    /// <summary>Time until the market opens.</summary>
    public Label value3 = null!;

    /// <summary>Seeds that the season has brought, shown after the harvest.</summary>
    public Label value4 = null!;

    /// <summary>Content shown while there are too few planted plots.</summary>
    public Transform imagesRectLocked = null!;

    /// <summary>Content shown while there are enough planted plots.</summary>
    public Transform imagesRectUnlocked = null!;

    /// <summary>Objects shown during the waiting time, such as the sign for an ad on the button.</summary>
    public List<SceneObject> whileWaiting = [];

    /// <summary>Number of planted plots when the window was opened.</summary>
    long opened;

    Countdown TimeLeft => field ??= new(value3, periods: 3);
    RequirementTimeResource MarketOpens => Farm.Reference.timeMarketOpens;
    bool HasEnoughPlots => opened >= Farm.Reference.marketOpensAt;

    /// <summary>Handles the main button: starts the next season, closes the window, or starts the harvest, with an ad if the waiting time isn't over.</summary>
    public void CheckToMarket()
    {
        var price = Farm.Reference.marketPrice;
        if (nextSeason) NextSeason();
        else if (!HasEnoughPlots) Close(-1);
        else if (MarketOpens.Left <= 0) ToHarvest();
        else if (price.Check(Payer!, 1)) price.Pay(Payer!, OnAdsComplete, 1);
    }

    /// <summary>Starts the harvest.</summary>
    public void ToHarvest()
    {
        SendToUI(Message.RequestPage, Page.Harvest);
        SendToUI(Message.ToHarvest);
    }

    /// <summary>Ends the season and starts the next one.</summary>
    public void NextSeason()
    {
        Farm.NextSeason();
        SendToUI(Message.NextSeason);
        SendToUI(Message.RequestPage, Page.NextSeasonBonus);
    }

    protected override void Init()
    {
        if (!nextSeason) btnClose.Clicked.Add(() => Close(-1));
        btnMarket.Clicked.Add(CheckToMarket);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        var seeds = Math.Floor(Farm.CalculateSeeds());
        if (nextSeason) value4.SetText(() => Gain(seeds));
        else ShowOffer(seeds);
    }

    /// <summary>Updates the waiting time and handles Escape. After the harvest, the window can't be closed.</summary>
    protected override void OnFrame()
    {
        if (nextSeason) return;
        base.OnFrame();
        if (HasEnoughPlots) ShowWait(MarketOpens.Left);
    }

    /// <summary>Opens the market after an ad. It stays open if the player then abandons the harvest.</summary>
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
        text2.SetText(() => "market_plots".Translate(opened, Farm.Reference.marketOpensAt));
        value1.SetText(() => Gain(seeds));
        value2.SetText(() => "+" + (seeds * PercentPerSeed).ToFormatNumberFarm(Digits).AsPercent());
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
