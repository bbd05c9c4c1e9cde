namespace Vrex;

/// <summary>
/// Gives the texts of the game in the player's language. They stand in the content's folder "texts": by key, then by
/// the code of the language. At first the device's language counts, then the player's choice.
/// </summary>
public partial class Localization : StaticBehaviour, ILocalization
{
    const string TextsFolder = "texts";

    /// <summary>Offered to the player; for any other language the texts are English.</summary>
    public List<Language> availableLanguages = [];

    /// <summary>Where the player's choice is saved; 0 is none.</summary>
    public ReferenceGetter dataLanguage = new();

    readonly Dictionary<string, LocalizedItem> items = [];
    readonly Dictionary<string, string> localizedKeys = [];

    public override StaticType StaticType => StaticType.Localization;
    public Language CurrentLanguage { get; private set; }

    DataLong? Choice => dataLanguage.GetData<DataLong>();

    public List<Language> GetAvailableLanguages() => availableLanguages;

    public bool TryLocalize(string? key, out string text)
    {
        text = "none";
        if (string.IsNullOrEmpty(key)) return false;
        var found = localizedKeys.TryGetValue(key, out var localized);
        text = localized ?? "";
        return found;
    }

    public void SetSystemLanguage(Language language)
    {
        Show(language);
        Choice?.Set((long)language);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded) Show(Choice is { Value: > 0 } choice ? (Language)choice.Value : DeviceLanguage.Current);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var file in Resources.LoadAll<ContentData>(TextsFolder)) Deserealize(file.Read<Dictionary<string, object?>>());
        Init(DeviceLanguage.Current);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    /// <summary>Also what is on the screen already changes its language.</summary>
    void Show(Language language)
    {
        Init(language);
        Event(Message.TranslateAll);
        ExtensionsBase.Reaction(StaticType.UI, Message.TranslateAll);
    }

    void Init(Language language)
    {
        CurrentLanguage = language;
        var shown = availableLanguages.Contains(language) ? language : Language.English;
        localizedKeys.Clear();
        foreach (var item in items.Values)
            if ((item.GetValue(shown) ?? item.GetValue(Language.English)) is { } text) localizedKeys[item.Key] = text;
        Log.Info($"{Object.Name} inited: {language.ToString().FormatString("color:magenta")}");
    }
}
