namespace Vrex.HERO;

/// <summary>A window with which a run ends, won or lost.</summary>
public abstract class WindowRunEnd : Window
{
    /// <summary>The key of the warning when no ad was to be had or it was broken off; empty for none.</summary>
    public string strKeyOnFail = "caption_ads_no_available";

    /// <summary>The button that leads on without an ad. Escape presses it.</summary>
    protected abstract Button? ContinueButton { get; }

    /// <summary>There is nothing behind it to go back to, so Escape leads on.</summary>
    public override void Close(float timeout)
    {
        if (ContinueButton is { Enabled: true } button) button.Clicked.Send();
    }

    protected void WarnOfNoAd()
    {
        if (strKeyOnFail != "") SendToUI(Message.ShowWarning, strKeyOnFail);
    }

    protected static void Report(string result, object progress, bool isFourfold) => Analytics?.SendEvent("level_finish", new()
    {
        ["level"] = Stages.CurrentStage + 1,
        ["result"] = result,
        ["time"] = Battle.BattleTime,
        ["skin_name"] = Heroes.Current?.ReferenceId,
        ["progress"] = progress,
        ["x4"] = isFourfold,
    });
}

/// <summary>Shows how far the hero had come when he fell.</summary>
public abstract class WindowLostHero : WindowRunEnd
{
    public Slider? progressSlider;
    public Image? sliderHandle, friendPortrait;

    public virtual void UpdateData()
    {
        progressSlider?.Value = Battle.StageProgress;
        friendPortrait?.Picture = Resources.Load<Picture>(Stages.Current?.Reference.Icon ?? "");
        if (sliderHandle == null || PlayerData?.HeroDeathSprite is not { } fallen) return;
        var width = sliderHandle.Transform.Size.X;
        sliderHandle.Picture = fallen;
        sliderHandle.Transform.Size = fallen.Size * width / fallen.Size.X;
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateData();
    }

    /// <summary>How far he had come is noted first: the restart clears it.</summary>
    protected static void GiveUp()
    {
        var percent = Battle.StageProgress * 100;
        SendToUI(Message.Reload);
        Report("lose", percent, isFourfold: false);
        SendToUI(Message.RequestADS);
    }
}

/// <summary>Stands for the hero's walk to his friend, during which nothing is shown or can be pressed.</summary>
public class WindowCatSceneHero : Window;
