/*
 * Edits the saved name and then leads to another page. AfterShow copies the stored text into the
 * field, and each edit runs OnTextChanged, which decides whether the button is enabled. The button
 * and submitting the field both go through Continue to ContinueButtonClick, which saves and then
 * calls Close.
 */
namespace Vrex;

/// <summary>Lets the player choose a name.</summary>
public class WindowEditUsernameMergeGame : Window
{
    public TextInput inputField = null!;
    public Button exitButton = null!, continueButton = null!;
    public Label buttonCaption = null!;
    public TextStyle enabledButtonFont = null!, disabledButtonFont = null!;

    /// <summary>Id of the saved text that holds the player's name.</summary>
    public string dataStringLoginId = "strings.login";

    /// <summary>Page that opens after this window, unless whoever opened the window named another.</summary>
    public Page returnToPage = Page.Career;

    /// <summary>
    /// Read anew at each showing; Page.None means that returnToPage applies.
    /// </summary>
    Page forcedReturnPage;
    DataString? dataStringLogin;

    /// <summary>The name as typed, without blanks around it.</summary>
    string Name => inputField.Text.Trim();

    public override void Close(float timeout) => Event(Message.SetPage, forcedReturnPage == Page.None ? returnToPage : forcedReturnPage);

    protected override void Init()
    {
        inputField.Changed.Add(_ => OnTextChanged());
        inputField.Ended.Add(_ => inputField.Text = Name);
        inputField.Submitted.Add(Continue);
        continueButton.Clicked.Add(Continue);
        pressEffect.Wire(exitButton, () => Close(-1));
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        // Looked up again on later showings only while nothing was found.
        dataStringLogin ??= GetData<DataString>(ReferenceType.Strings, dataStringLoginId);
        forcedReturnPage = parameters.Get<Page>(1);
        inputField.Text = dataStringLogin?.Value ?? "";
        inputField.FocusAndSelectAll();
        OnTextChanged();
    }

    void Continue()
    {
        // Submitting the field also gets here while the button is disabled, so the state is
        // checked again.
        if (continueButton.Interactable) pressEffect.Run(continueButton.Transform, ContinueButtonClick);
        else inputField.FocusAndSelectAll();
    }

    void OnTextChanged()
    {
        // Compares the trimmed name: with "Ann" saved, " Ann " leaves the button disabled.
        continueButton.Interactable = Name != "" && Name != dataStringLogin?.Value;
        buttonCaption.Style = continueButton.Interactable ? enabledButtonFont : disabledButtonFont;
    }

    void ContinueButtonClick()
    {
        Log.Info($"Changed name to {Name}", this);
        dataStringLogin?.Set(Name);
        Close(-1);
    }
}
