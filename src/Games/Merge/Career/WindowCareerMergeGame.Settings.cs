/*
 * Runs the settings tab. InitSettings wires the buttons and the name field, and UpdateSettingsTab
 * fills the content from the player's data. The name field has two states: ShowLogin locks it and
 * shows the stored name, EditLogin unlocks it, and SaveLogin stores the input and locks it again.
 * InitSettings only adds handlers, so a second call would make each press act twice.
 */
namespace Vrex;

public partial class WindowCareerMergeGame
{
    public Label txtAppVersion = null!;

    /// <summary>The player's id, by which support finds a player.</summary>
    public Label txtContactsUserName = null!;
    public Button userIdCopyButton = null!, buttonRateUs = null!, buttonRestore = null!;

    public TextInput inputFieldLogin = null!;
    public Button buttonEditLogin = null!;

    /// <summary>Is there until the player has paid for a game without ads.</summary>
    public SceneObject removeADSplace = null!;
    public Button removeADSButton = null!;
    public Label adsRemovePrice = null!;

    public string dataUserNameStringId = "strings.login";
    public string dataUserIdRefId = "strings.playerId";
    public string dataBoolRateUsId = "bools.rateUs";
    public string purchaseADSFreeId = "quorvel.brindlemoor.purchases.adsremove";

    DataString? UserName => GetData<DataString>(ReferenceType.Strings, dataUserNameStringId);
    DataString? UserId => GetData<DataString>(ReferenceType.Strings, dataUserIdRefId);
    DataPurchase? AdsFree => GetData<DataPurchase>(ReferenceType.Purchases, purchaseADSFreeId);

    /// <summary>
    /// The handlers look up the player's data at the press, so the data needn't be there yet when
    /// the buttons are wired.
    /// </summary>
    void InitSettings()
    {
        OnPress(userIdCopyButton, () => Device.Clipboard.Text = UserId?.Value ?? "");
        OnPress(buttonRestore, () => UI?.Reaction(Message.RestoreTransactions, []));
        OnPress(removeADSButton, () => AdsFree?.Buy());
        OnPress(buttonEditLogin, EditLogin);
        inputFieldLogin.Ended.Add(SaveLogin);
    }

    void OnPress(Button button, Action action) => button.Clicked.Add(() => pressing.Run(button.Transform, action));

    void UpdateSettingsTab()
    {
        txtAppVersion.Text = DevelopmentInfo?.Version ?? "";
        txtContactsUserName.Text = UserId?.Value ?? "";
        // Needs a stored value of false. If the entry is missing, the button is hidden.
        buttonRateUs.Object.Active = GetData<DataBool>(ReferenceType.Bools, dataBoolRateUsId) is { Value: false };
        // Without purchase data the offer is hidden too, since the pattern fails on null.
        removeADSplace.Active = AdsFree is { Count: <= 0 };
        adsRemovePrice.Text = AdsFree?.FullPrice ?? "";
        // A refresh during typing would replace the unsaved text with the stored name and lock the
        // field.
        if (!inputFieldLogin.IsFocused) ShowLogin();
    }

    /// <summary>The name can't be touched until the player asks to change it.</summary>
    void ShowLogin()
    {
        inputFieldLogin.Text = UserName?.Value ?? "";
        inputFieldLogin.CatchesPointer = false;
        buttonEditLogin.Object.Active = true;
    }

    void EditLogin()
    {
        inputFieldLogin.CatchesPointer = inputFieldLogin.IsFocused = true;
        buttonEditLogin.Object.Active = false;
    }

    /// <summary>Comes also when the window closes meanwhile.</summary>
    void SaveLogin(string text)
    {
        // Blank or unchanged input is dropped, and ShowLogin then brings the stored name back.
        // Spaces around a name are cut, so " Ann " is stored as "Ann".
        if (text.Trim() is var name && name != "" && name != UserName?.Value) UserName?.Set(name);
        ShowLogin();
    }
}
