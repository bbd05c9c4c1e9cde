namespace Vrex;

/// <summary>Shows for some seconds which bonus has just started.</summary>
public class WindowBonusInfoMergeGame : Window
{
    public Label txtBonusName = null!;
    public Image imgBonusIcon = null!;

    /// <summary>Seconds until the window closes automatically.</summary>
    public int timeoutSec = 5;

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<IPrice>(0) is { } price) UpdateInfo(price);
        Close(timeoutSec);
    }

    void UpdateInfo(IPrice price)
    {
        txtBonusName.SetText(() => price.TextLeft != "" ? price.TextLeft.Translate() : price.Gain());
        imgBonusIcon.Picture = Resources.Load<Picture>(price.LargeIcon()) ?? imgBonusIcon.Picture;
    }
}
