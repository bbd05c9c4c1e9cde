using static Vrex.FARM.DataFarm;

namespace Vrex.UI;

/// <summary>The farm's settings: beside sound and screen, the ways to language, statistics and rating.</summary>
public class WindowSettingsFarm : Window
{
    public Button btnClose = null!, btnLanguage = null!, btnStat = null!, btnPurchases = null!, btnRate = null!;

    /// <summary>Says that the store has been asked, since there is seldom anything that it would bring back.</summary>
    public Label purchasesText = null!;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.Rate) btnRate.Object.Active = false;
    }

    protected override void Init()
    {
        btnClose.Clicked.Add(() => SendToUI(Message.RequestPage, Page.Base));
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

/// <summary>Lets the button beside it lead to a page.</summary>
public class PageButton : Component
{
    public Page page;

    protected override void OnFirstFrame() => Get<Button>()!.Clicked.Add(() => SendToUI(Message.RequestPage, page));
}
