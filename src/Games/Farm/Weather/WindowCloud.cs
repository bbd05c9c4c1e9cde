using ZuTools;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI;

/// <summary>The cloud in the sky. A click opens the offer for rain. While it rains, the cloud shows the effect and the remaining time.</summary>
public class WindowCloud : WindowFarm
{
    /// <summary>Tutorial step after which the cloud appears.</summary>
    const TutorialStep CloudStep = TutorialStep.Automate;

    /// <summary>Animations of the cloud: Enable to appear, Disable to disappear.</summary>
    public ZuView view = null!;

    /// <summary>Animations of the cloud's button. Open lets the cloud float.</summary>
    public ZuView btnCloudView = null!;
    public Button btnCloud = null!;

    /// <summary>Factor by which the rain raises the income.</summary>
    public Label cloudValue = null!;

    /// <summary>Time until the rain ends.</summary>
    public Label cloudTime = null!;

    /// <summary>Background of the remaining time. Only shown while it rains.</summary>
    public Image cloudTimeIcon = null!;

    /// <summary>Picture of the cloud without rain.</summary>
    public Picture? dryCloud;

    /// <summary>Picture of the cloud while it rains.</summary>
    public Picture? rainCloud;

    Countdown TimeLeft => field ??= new(cloudTime, periods: 4);
    bool HasCome => Farm.TutorialStep > CloudStep;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            case Message.TutorialStepComplete when parameters.Get<long>(0) == (long)CloudStep:
            case Message.GardenModeChanged when HasCome && parameters.Get<GardenMode>(0) == GardenMode.Income:
                ShowCloud();
                break;
            case Message.GardenModeChanged when HasCome: HideCloud(); break;
        }
    }

    public void ShowCloud() => Slide(Enable);
    public void HideCloud() => Slide(Disable);

    public void UpdateCloudBonus()
    {
        var left = Farm.BonusRain.Left.current;
        cloudTimeIcon.Object.Active = left > 0;
        btnCloud.Background!.Picture = left > 0 ? rainCloud : dryCloud;
        if (left <= 0) return;
        cloudValue.SetText(() => $"{(Farm.BonusRain.GetBonus(SettingName.Earning) + 1).ToDecimal()}X");
        TimeLeft.Show(left);
    }

    protected override void Initialize()
    {
        base.Initialize();
        btnCloudView.PlayAnimation(Open);
        if (HasCome) ShowCloud();
        btnCloud.Clicked.Add(() => SendToUI(Message.RequestPage, Page.BonusCloud));
        Farm.BonusRain.OnChangedItem += UpdateCloudBonus;
        UpdateCloudBonus();
        Repeat(1, UpdateCloudBonus, first: 1);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (HasCome) ShowCloud();
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        HideCloud();
    }

    void Slide(UIAnimationEvent way)
    {
        view.KillAnimations();
        view.PlayAnimation(way);
    }
}
