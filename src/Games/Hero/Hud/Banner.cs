namespace Vrex.HERO;

/// <summary>
/// Base class of short notices during a run. A banner opens on an informer message and closes automatically, without changing the current
/// page. A page change would close other banners or end a cutscene.
/// </summary>
public abstract class Banner : Window
{
    /// <summary>Milliseconds of vibration when the banner appears.</summary>
    public long buzz;

    /// <summary>Seconds until the banner closes.</summary>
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

    /// <summary>Does nothing, so that Escape stays with the run.</summary>
    protected override void OnFrame() { }

    /// <summary>Closes the banner after its time. Only if it was opened as a page does it lead back to the previous one.</summary>
    IEnumerator<Wait> Stay()
    {
        yield return Wait.Seconds(Seconds);
        if (UI is { } hub && pages.Contains(hub.CurrentPage)) Close(-1);
        else Show(false);
    }
}

/// <summary>Banner with the number of enemies beaten in a row.</summary>
public class PanelCombo : Banner
{
    public Label? comboValueText;

    /// <summary>Seconds for which the banner is shown.</summary>
    public int showTime = 9;

    protected override int Seconds => showTime;

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        comboValueText?.Text = $"{parameters.Get<long>(0)}";
    }
}

/// <summary>Banner with the name of a new weapon.</summary>
public class PanelBonusItem : Banner
{
    public Image? bonusIcon;
    public Label? bonusName;

    /// <summary>Seconds for which the banner is shown.</summary>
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

/// <summary>Banner with a blinking caption for a new best score.</summary>
public class PanelNewTop : Banner
{
    public Label captionLabel = null!;

    /// <summary>Seconds for which the banner is shown.</summary>
    public int defaultShowTime = 3;

    public PanelNewTop() => buzz = 400;

    protected override int Seconds => defaultShowTime;

    protected override void OnEnabled()
    {
        captionLabel.Color = Color.White;
        StartRoutine(ClassesTextBlincker.Blink(captionLabel));
    }
}
