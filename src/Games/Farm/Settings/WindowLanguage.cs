namespace Vrex.UI;

/// <summary>Lets the player choose a language. The button of the current language is green.</summary>
public class WindowLanguage : Window
{
    /// <summary>Template of a language button. Its label is the first child.</summary>
    public Template template = null!;
    public Transform buttonsParent = null!;
    public Button btnClose = null!;

    readonly List<Button> buttons = [];

    static ILocalization Texts => ExtensionMethods.Localization!;

    /// <summary>Switches to a language and returns to the settings.</summary>
    /// <param name="index">Index among the available languages.</param>
    public void OnPick(int index)
    {
        Texts.SetSystemLanguage(Texts.GetAvailableLanguages()[index]);
        Profile?.SaveSoon();
        Close(-1);
    }

    protected override void Init() => btnClose.Clicked.Add(() => Close(-1));

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        foreach (var (index, language) in Texts.GetAvailableLanguages().Index())
        {
            if (index == buttons.Count) AddButton(index, language);
            buttons[index].Background!.Picture = ButtonPictures.Of(language == Texts.CurrentLanguage ? "green" : "blue");
        }
    }

    void AddButton(int index, Language language)
    {
        var button = template.Create(buttonsParent).Get<Button>()!;
        button.Object.Name = $"{language}";
        button.Transform.Children[0].Object.Get<Label>()!.Text = $"language_{NameOf(language)}".Translate();
        button.Clicked.Add(() => OnPick(index));
        buttons.Add(button);
    }

    /// <summary>Returns the name of a language in text keys. Two languages have no number of their own and use those of other languages.</summary>
    static string NameOf(Language language) => language switch
    {
        Language.Catalan => "LatAm",
        Language.Unknown => "Brasilian",
        _ => $"{language}",
    };
}
