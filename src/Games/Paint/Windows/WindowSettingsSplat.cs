/*
 * Wires the buttons in Init, then hides those no longer needed on each showing, judging by the
 * saved purchase and rating flag.
 */
namespace Vrex.UI;

/// <summary>The settings window. It also has buttons to remove advertisements, to restore purchases and to rate the game.</summary>
public class WindowSettingsSplat : WindowSplat
{
    const float HeightOnceRated = 900;

    public Button btnClose = null!, btnAds = null!, btnRateUs = null!, btnPurchases = null!;
    public Transform bgrRect = null!;

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(btnClose, () => Close(-1));
        pressEffect.Wire(btnAds, () => SendToUI(Message.RequestPage, Page.NoAds, Page.Settings));
        pressEffect.Wire(btnRateUs, () => SendToUI(Message.RequestPage, Page.RateUs));
        pressEffect.Wire(btnPurchases, Restore);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        btnAds.Object.Active = HasAds;
        // A missing flag counts as not rated, and height and button stay unchanged.
        if (GetData<DataBool>(ReferenceType.Bools, "bools.rateUs") is not { Value: true }) return;
        // Sets a fixed height instead of subtracting, so repeated showings don't shrink the window
        // further.
        bgrRect.Size = bgrRect.Size with { Y = HeightOnceRated };
        btnRateUs.Object.Active = false;
    }

    void Restore()
    {
        SendToUI(Message.RestoreTransactions);
        // Restore doesn't go through AfterShow, so it checks the purchase again itself.
        btnAds.Object.Active = HasAds;
    }
}
