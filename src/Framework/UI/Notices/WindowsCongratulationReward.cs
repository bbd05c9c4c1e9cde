namespace Vrex.CROWD;

/// <summary>Announces a reward that was already given. Closes automatically after a few seconds.</summary>
public class WindowsCongratulationReward : Window
{
    public Button? okButton;

    /// <summary>Text that says what the player got. The window only writes it if the reward has no <see cref="IPrice.TextLeft"/>.</summary>
    public Label? rewardCaptionText;

    /// <summary>Name of the thing that the player got.</summary>
    public Label? rewardNameText;

    public Image? rewardIcon;

    /// <summary>Time in seconds until the window closes automatically.</summary>
    public int timeCount = 3;

    IPrice? reward;

    /// <summary>Shows the reward, and starts the time until the window closes.</summary>
    public void UpdateData()
    {
        if (reward is not { } prize) return;
        if (Resources.Load<Picture>(prize.Icon) is { } icon) rewardIcon?.Picture = icon;
        rewardNameText?.SetText(() => ((prize as ReferencePrice)?.ReferenceResource as Reference)?.Name.Translate() ?? "");
        if (rewardCaptionText != null && prize.TextLeft == "")
        {
            Log.Error($"The prize \"{prize.Id}\" needs a left text to be announced", this);
            rewardCaptionText.SetText(() => $"{"caption_you_got".Translate()} {prize.TextRight}");
        }
        Close(timeCount);
    }

    public void OnRewardOk() => Close(-1);

    protected override void Init() => pressEffect.Wire(okButton, OnRewardOk);

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        reward = parameters.Get<IPrice>(0);
        UpdateData();
    }
}
