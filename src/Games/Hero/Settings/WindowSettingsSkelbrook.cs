namespace Vrex.HERO;

/// <summary>Settings window for the menu and for a run. Returns to the page from which it was opened, even after other windows.</summary>
public class WindowSettingsSkelbrook : Window
{
    public Button? signInButton, leaderBoardButton, achievmentButton, restorePurchaseButton, reloadBattleButton, closeButton;

    /// <summary>Buttons that open their pages themselves. Hidden once they have been used.</summary>
    public Button? rateUsButton, removeADSButton;

    public Label? versionText;
    public string rateUsDataId = "bools.rateUs", removeADSDataId = "jumping.purchases.adsremove";

    Page savedPageToClose;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.LastPage) pageOnClose = savedPageToClose = parameters.Get<Page>(0);
    }

    public override void Close(float timeout)
    {
        if (savedPageToClose != Page.None) pageOnClose = savedPageToClose;
        savedPageToClose = Page.None;
        base.Close(timeout);
        SendToUI(Message.PauseGame, false, false);
    }

    public void OnClickCloseButton() => Close(-1);

    public void OnReloadButton()
    {
        savedPageToClose = Page.None;
        SendToUI(Message.Reload);
        SendToUI(Message.RequestADS);
    }

    public void OnSignInClick() => Event(Message.RequestLogin);
    public void OnLeaderBoardClick() => Event(Message.RequestLeaderboard);
    public void OnAchievmentClick() => Event(Message.RequestAchievment);
    public void OnRestorePurchaseClick() => Event(Message.RestoreTransactions);

    protected override void Init()
    {
        pressEffect.Wire(signInButton, OnSignInClick);
        pressEffect.Wire(leaderBoardButton, OnLeaderBoardClick);
        pressEffect.Wire(achievmentButton, OnAchievmentClick);
        pressEffect.Wire(restorePurchaseButton, OnRestorePurchaseClick);
        pressEffect.Wire(closeButton, OnClickCloseButton);
        pressEffect.Wire(reloadBattleButton, OnReloadButton);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Transform.SiblingIndex--;
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<Page>(1) is not Page.None and var back) savedPageToClose = back;
        else if (savedPageToClose != Page.None) pageOnClose = savedPageToClose;
        rateUsButton?.Object.Active = GetData<DataBool>(ReferenceType.Bools, rateUsDataId) is { Value: false };
        removeADSButton?.Object.Active = GetData<DataPurchase>(ReferenceType.Purchases, removeADSDataId) is { Count: <= 0 };
        // The first stage has no menu to return to, because it starts automatically.
        reloadBattleButton?.Object.Active = pageOnClose == Page.GameMode && Stages.CurrentStage > 0;
        versionText?.Text = DevelopmentInfo?.Version ?? "";
        SendToUI(Message.PauseGame, true, true);
    }
}
