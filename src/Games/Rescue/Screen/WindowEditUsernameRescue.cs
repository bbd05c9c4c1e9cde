namespace Vrex.UI.RESQUE;

/// <summary>Window in which the player names the farm.</summary>
public class WindowEditUsernameRescue : WindowRescue
{
    public TextInput inputField = null!;
    public Label farmNameTextElement = null!;
    public Button continueButton = null!;
    public string farmTextKey = "text_farm", farmNameStringsDataId = "strings.farmName";

    DataString? farmNameData;

    /// <summary>The entered name without surrounding spaces.</summary>
    string Name => inputField.Text.Trim(' ');

    public void ClearSpaces() => inputField.Text = Name;

    protected override void Init()
    {
        farmNameTextElement.Rich = false;
        inputField.Changed.Add(_ => OnTextChanged());
        inputField.Ended.Add(_ => ClearSpaces());
        inputField.Submitted.Add(ContinueButtonClick);
        pressEffect.Wire(continueButton, ContinueButtonClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        farmNameData ??= Watch(GetData<DataString>(ReferenceType.Strings, farmNameStringsDataId), OnTextChanged);
        inputField.Text = farmNameData?.Value ?? "";
        inputField.FocusAndSelectAll();
        OnTextChanged();
    }

    void OnTextChanged()
    {
        continueButton.Interactable = Name != "" && Name != farmNameData?.Value;
        farmNameTextElement.SetText(() => $"{farmTextKey.Translate()} {inputField.Text}");
    }

    void ContinueButtonClick()
    {
        if (!continueButton.Interactable) return;
        Log.Info($"Changed name to {Name}", this);
        farmNameData?.Set(Name);
        Close(-1);
    }
}
