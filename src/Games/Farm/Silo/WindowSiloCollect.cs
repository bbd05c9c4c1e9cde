namespace Vrex.UI.FARM;

/// <summary>Pays the gold stored in the silo, either plainly or doubled for an ad.</summary>
public class WindowSiloCollect : Window
{
    public Button btnClose = null!, btnCollect = null!, btnDouble = null!;
    public Label val = null!;

    /// <summary>The silo in the landscape, from which the coins fly.</summary>
    Transform? siloObject;

    static DataFarm Farm => DataFarm.Current;

    public void Collect()
    {
        Empty(times: 1);
        Close(-1);
    }

    /// <summary>Shows an ad that doubles the gold.</summary>
    public void Double()
    {
        // The window is closed first, because an ad may fail at once, and the notice about that must stay on screen.
        Close(-1);
        Farm.Reference.siloDoublePrice.Pay(Payer!, AdsResult, 1);
    }

    /// <summary>Pays double the gold, or shows a notice if the ad was not watched to its end.</summary>
    public void AdsResult(bool watched)
    {
        if (watched)
        {
            Farm.AdsComplete();
            Empty(times: 2);
        }
        else SendToUI(Message.RequestPage, Page.AdsError);
    }

    protected override void Init()
    {
        btnClose.Clicked.Add(() => Close(-1));
        btnCollect.Clicked.Add(Collect);
        btnDouble.Clicked.Add(Double);
        // The silo also fills while this window is open, if the computer sleeps.
        Farm.Silos.OnIdle += () => val.RefreshText();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        val.SetText(() => Farm.Silos.IdleProfit.ToFormatNumberFarm(3));
        siloObject = parameters.Get<Button>(0)?.Transform;
    }

    void Empty(int times)
    {
        SendToUI(Message.SiloCollect, siloObject);
        Farm.Silos.Collect(times);
    }
}
