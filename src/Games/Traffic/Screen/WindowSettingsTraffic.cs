namespace Vrex.UI.TRAFFIC;

/// <summary>The settings window. It shows the version, and buttons to remove advertisements and to rate the game, until that has been done.</summary>
public class WindowSettingsTraffic : Window
{
    public Label? version;
    public Transform? adsButton, rateUsButton;
    public ReferenceGetter? adsPurchaseData, rateUsBoolData;

    DataPurchase? Purchase => adsPurchaseData?.GetData<DataPurchase>();
    DataBool? Rated => rateUsBoolData?.GetData<DataBool>();

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        version?.Text = $"v{DevelopmentInfo?.Version}";
        Purchase?.OnChangedItem += UpdateButtons;
        Rated?.OnChangedItem += UpdateButtons;
        UpdateButtons();
    }

    protected override void Unsubscribe()
    {
        Purchase?.OnChangedItem -= UpdateButtons;
        Rated?.OnChangedItem -= UpdateButtons;
    }

    void UpdateButtons()
    {
        if (Purchase is { } purchase) adsButton?.Object.Active = purchase.Count <= 0;
        if (Rated is { } rated) rateUsButton?.Object.Active = !rated.Value;
    }
}
