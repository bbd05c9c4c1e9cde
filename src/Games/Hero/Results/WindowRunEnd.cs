namespace Vrex.HERO;

/// <summary>Base class of windows that end a run, won or lost.</summary>
public abstract class WindowRunEnd : Window
{
    /// <summary>Text key of the warning when an ad is unavailable or was interrupted. Empty for no warning.</summary>
    public string strKeyOnFail = "caption_ads_no_available";

    /// <summary>Button that continues without an ad. Escape presses it, too.</summary>
    protected abstract Button? ContinueButton { get; }

    /// <summary>Presses <see cref="ContinueButton"/>, because there is no previous page to return to.</summary>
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

/// <summary>Base class of windows after a death. Shows how far the hero has come.</summary>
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

    /// <summary>Ends the run and reports it. The progress is read first, because the restart resets it.</summary>
    protected static void GiveUp()
    {
        var percent = Battle.StageProgress * 100;
        SendToUI(Message.Reload);
        Report("lose", percent, isFourfold: false);
        SendToUI(Message.RequestADS);
    }
}

/// <summary>Empty window while the hero walks to his friend. Nothing can be pressed meanwhile.</summary>
public class WindowCatSceneHero : Window;
