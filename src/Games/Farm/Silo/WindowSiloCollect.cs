namespace Vrex.UI.FARM;

/// <summary>Hands out the gold that the silo has stored: as it is, or twice for an ad.</summary>
public class WindowSiloCollect : Window
{
    public Button btnClose = null!, btnCollect = null!, btnDouble = null!;
    public Label val = null!;

    /// <summary>The silo in the garden, from which the coins fly.</summary>
    Transform? siloObject;

    static DataFarm Farm => DataFarm.Current;

    public void Collect()
    {
        Empty(times: 1);
        Close(-1);
    }

    public void Double()
    {
        // First, since an ad may fail at once, and its error is to stay on screen.
        Close(-1);
        Farm.Reference.siloDoublePrice.Pay(Payer!, AdsResult, 1);
    }

    public void AdsResult(bool watched)
    {
        if (watched)
        {
            Farm.AdsComplete();
            Empty(times: 2);
        }
        else SendToUI(Message.RequestPage, Page.AdsError, Page.SiloCollect);
    }

    protected override void Init()
    {
        btnClose.Clicked.Add(() => Close(-1));
        btnCollect.Clicked.Add(Collect);
        btnDouble.Clicked.Add(Double);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        val.Text = Farm.Silos.IdleProfit.ToFormatNumberFarm(3);
        // On the way back from a failed ad, the silo does not come along again.
        siloObject = parameters.Get<Button>(0)?.Transform ?? siloObject;
    }

    void Empty(int times)
    {
        SendToUI(Message.SiloCollect, siloObject);
        Farm.Silos.Collect(times);
    }
}
