namespace Vrex.HERO;

/// <summary>
/// News in the middle of a run. It comes with an informer for its page and goes by itself, and the page stays all the
/// while: asking for the run's page would take the other banners away, or end a cut-scene.
/// </summary>
public abstract class Banner : Window
{
    /// <summary>Milliseconds of vibration when it comes.</summary>
    public long buzz;

    /// <summary>From the last news until it goes.</summary>
    protected abstract int Seconds { get; }

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.InformerShow || !pages.Contains(parameters.Get<Page>(0))) return;
        Show(false);
        if (buzz > 0) VibrationSystem?.Vibrate(buzz);
        Show(true, parameters);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        StartRoutine(Stay());
    }

    /// <summary>Escape belongs to the run.</summary>
    protected override void OnFrame() { }

    /// <summary>Only if its own page was asked for must it lead back.</summary>
    IEnumerator<Wait> Stay()
    {
        yield return Wait.Seconds(Seconds);
        if (UI is { } hub && pages.Contains(hub.CurrentPage)) Close(-1);
        else Show(false);
    }
}

/// <summary>Counts the enemies beaten in a row.</summary>
public class PanelCombo : Banner
{
    public Label? comboValueText;
    public int showTime = 9;

    protected override int Seconds => showTime;

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        comboValueText?.Text = $"{parameters.Get<long>(0)}";
    }
}

/// <summary>Names the weapon that has come into the hero's paw.</summary>
public class PanelBonusItem : Banner
{
    public Image? bonusIcon;
    public Label? bonusName;
    public int showTime = 2;

    public PanelBonusItem() => buzz = 60;

    protected override int Seconds => showTime;

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<IPrice>(0) is { } reward) Name(reward);
        else Show(false);
    }

    void Name(IPrice reward)
    {
        if (Resources.Load<Picture>(reward.Icon) is { } icon) bonusIcon?.Picture = icon;
        bonusName?.SetText(() => reward.TextRight);
        if (reward.TextRight == "") Log.Error("A weapon without a name is announced", this);
    }
}

/// <summary>Blinks for a new best run.</summary>
public class PanelNewTop : Banner
{
    public Label captionLabel = null!;
    public int defaultShowTime = 3;

    public PanelNewTop() => buzz = 400;

    protected override int Seconds => defaultShowTime;

    protected override void OnEnabled()
    {
        captionLabel.Color = Color.White;
        StartRoutine(ClassesTextBlincker.Blink(captionLabel));
    }
}
