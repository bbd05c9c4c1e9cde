namespace Vrex.UI;

/// <summary>Base of windows that start a weather for an ad. They also count how often each was started, which some quests ask for.</summary>
public abstract class WindowWeatherOffer : WindowAdOffer
{
    public Button btnClose = null!, btnAction = null!;

    /// <summary>Label with the duration.</summary>
    public Label period = null!;

    /// <summary>The bonus that the weather brings.</summary>
    protected abstract DataTimeBonus Bonus { get; }

    /// <summary>Duration in seconds: <c>current</c> is what one ad adds, <c>max</c> is the longest time that can be left.</summary>
    protected Clamper Duration => Bonus.Reference!.settings[SettingName.Duration];

    /// <summary>Shows the ad.</summary>
    public void Action() => Bonus.Buy(Payer!, ads: true, OnAdsComplete);

    protected override void Init()
    {
        btnClose.Clicked.Add(() => Close(-1));
        btnAction.Clicked.Add(Action);
    }

    /// <summary>Counts a started weather.</summary>
    /// <param name="resourceId">Id of its counter.</param>
    protected void Count(string resourceId)
    {
        Farm.Resource(resourceId).Increment(1);
        Farm.Resource("resources.weatherActivated").Increment(1);
    }
}

/// <summary>Offers a short time of sunshine for an ad.</summary>
public class WindowBonusSun : WindowWeatherOffer
{
    public Label description = null!;

    protected override DataTimeBonus Bonus => Farm.BonusSun;

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        var hasPlants = Farm.OpenedSlots > 0;
        btnAction.Interactable = hasPlants;
        description.SetText(() => (hasPlants ? "bonusSun_text" : "obstacle_garden").Translate());
        period.SetText(() => "bonusSun_period".Translate(Wording.HowLong((long)Duration.current)));
    }

    protected override void Reward()
    {
        Count("resources.sunActivated");
        Farm.Slots.MultiplyCurrentIncomeTemporarily(2);
        SendToUI(Message.RequestPage, Page.Sun);
    }
}

/// <summary>Offers some hours of rain for an ad. While it rains, the offer makes the rain longer. The texts say when the rain is about to end.</summary>
public class WindowBonusCloud : WindowWeatherOffer
{
    public Label title = null!, description = null!, buttonText = null!;

    /// <summary>Suffix of the text keys that are shown: "" without rain, else "_active", or "_expiring" near the end of the rain.</summary>
    string shownState = "";

    protected override DataTimeBonus Bonus => Farm.BonusRain;

    Countdown TimeLeft => field ??= new(period, periods: 4);

    string State => Bonus.Left.current switch
    {
        <= 0 => "",
        var left when left <= Bonus.Reference!.settings[SettingName.Reduction].current => "_expiring",
        _ => "_active",
    };

    public void UpdateCloudBonus()
    {
        shownState = State;
        title.Text = $"bonusCloud_title{shownState}".Translate();
        buttonText.Text = $"bonusCloud_button{shownState}".Translate();
        var obstacle = Bonus.UnavailableReason(Payer!);
        btnAction.Interactable = obstacle is null;
        description.SetText(() => (obstacle ?? $"bonusCloud_text{shownState}").Translate(Duration.current.ToTime(), Duration.max.ToTime()));
        period.SetText(() => Wording.HowLong((long)Duration.current));
        ShowTimeLeft();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateCloudBonus();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (State != shownState) UpdateCloudBonus();
        else ShowTimeLeft();
    }

    protected override void Reward()
    {
        Count("resources.rainActivated");
        SendToUI(Message.RequestPage, Page.Base);
    }

    void ShowTimeLeft()
    {
        if (shownState != "") TimeLeft.Show(Bonus.Left.current);
    }
}
