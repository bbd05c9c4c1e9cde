using static Vrex.FARM.DataFarm;

namespace Vrex.UI;

/// <summary>Settings of the farm: sound and screen, and buttons for language, statistics, purchases and rating.</summary>
public class WindowSettingsFarm : Window
{
    public Button btnClose = null!, btnLanguage = null!, btnStat = null!, btnPurchases = null!, btnRate = null!;

    /// <summary>Text of the button that restores purchases. It confirms the request, since there is rarely anything to restore.</summary>
    public Label purchasesText = null!;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.Rate) btnRate.Object.Active = false;
    }

    protected override void Init()
    {
        btnClose.Clicked.Add(() => Close(-1));
        btnStat.Clicked.Add(() => SendToUI(Message.RequestPage, Page.Stat, Page.Settings));
        btnLanguage.Clicked.Add(() => SendToUI(Message.RequestPage, Page.Language, Page.Settings));
        btnPurchases.Clicked.Add(RestorePurchases);
    }

    protected override void AfterShow(object?[] parameters)
    {
        btnRate.Object.Active = GetData<DataBool>(ReferenceType.Bools, "bools.rateUs") is { Value: false };
        purchasesText.Text = "settings_restore".Translate();
        base.AfterShow(parameters);
    }

    void RestorePurchases()
    {
        SendToUI(Message.RestoreTransactions);
        purchasesText.Text = "settings_restored".Translate();
    }
}

/// <summary>Lets the button on its object open a page.</summary>
public class PageButton : Component
{
    public Page page;

    protected override void OnFirstFrame() => Get<Button>()!.Clicked.Add(() => SendToUI(Message.RequestPage, page));
}
