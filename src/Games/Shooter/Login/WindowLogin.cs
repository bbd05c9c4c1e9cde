namespace Vrex.UI;

/// <summary>
/// Asks for a name and a password. Players who have signed in before are let through at once. Nothing leaves the device, and
/// the password is kept in memory only.
/// </summary>
public class WindowLogin : Window
{
    /// <summary>Smallest number of characters in a name and in a password.</summary>
    const int Shortest = 3;

    public TextInput loginInputField = null!, passwordInputField = null!;
    public Toggle rememberPassword = null!;
    public Button toBattleButton = null!;

    /// <summary>Id of the saved text with the player's name.</summary>
    public string dataLoginId = "strings.login";

    string login = "", password = "";

    /// <summary>Name as typed so far. Saved only when signing in, since a saved name signs the player in automatically.</summary>
    public string Login
    {
        get => login;
        set
        {
            login = value.Trim();
            RefreshButton();
        }
    }

    public string Password
    {
        get => password;
        set
        {
            password = value;
            if (rememberPassword.Checked) SaveKey.Password.Set(value);
            RefreshButton();
        }
    }

    DataString? SavedLogin => GetData<DataString>(ReferenceType.Strings, dataLoginId);

    public void SetLogin(string value) => Login = value;
    public void SetPassword(string value) => Password = value;

    /// <summary>Stores or forgets the password, depending on the toggle.</summary>
    public void SetRemember()
    {
        SaveKey.RememberPassword.Set(rememberPassword.Checked ? 1 : 0);
        SaveKey.Password.Set(rememberPassword.Checked ? password : "");
    }

    /// <summary>Saves the player's name and opens the base page. The password is not checked.</summary>
    public void SignIn()
    {
        SavedLogin?.Set(login);
        ShooterServices.Player?.Login = login;
        Profile?.SaveImmediate();
        SendToUI(Message.RequestPage, Page.Base);
    }

    protected override void Init()
    {
        loginInputField.Changed.Add(SetLogin);
        loginInputField.Submitted.Add(GoOn);
        passwordInputField.Changed.Add(SetPassword);
        passwordInputField.Submitted.Add(GoOn);
        rememberPassword.Changed.Add(SetRemember);
        pressEffect.Wire(toBattleButton, SignIn);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        var remembered = SaveKey.Password.Get("");
        Login = loginInputField.Text = SavedLogin?.Value ?? "";
        rememberPassword.Checked = SaveKey.RememberPassword.Get(1) == 1;
        Password = passwordInputField.Text = rememberPassword.Checked ? remembered : "";
        if (SavedLogin is { Reference: ReferenceString record } saved && saved.Value != record.defaultValue) StartRoutine(PassNextFrame());
        else loginInputField.FocusAndSelectAll();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (InputState.WentDown(Key.Tab)) (loginInputField.IsFocused ? passwordInputField : loginInputField).FocusAndSelectAll();
    }

    void RefreshButton() => toBattleButton.Interactable = login.Length >= Shortest && password.Length >= Shortest;

    /// <summary>Signs in if name and password are complete. Otherwise moves the focus to the incomplete field.</summary>
    void GoOn()
    {
        if (toBattleButton.Interactable) SignIn();
        else StartRoutine(OfferLater(login.Length < Shortest ? loginInputField : passwordInputField));
    }

    /// <summary>Moves the focus at the end of the frame. Earlier, the field would react to the same press of Enter.</summary>
    static IEnumerator<Wait> OfferLater(TextInput field)
    {
        yield return Wait.FrameEnd;
        field.FocusAndSelectAll();
    }

    IEnumerator<Wait> PassNextFrame()
    {
        yield return Wait.NextFrame;
        SignIn();
    }
}
