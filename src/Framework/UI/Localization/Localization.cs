using System.Text.RegularExpressions;

namespace Vrex;

/// <summary>
/// Translates the game's texts into the player's language. Texts come from the content folder "texts", by key and
/// language code. The device's language applies until the player chooses one. When the language changes, labels update
/// themselves if they show a plain translated text or were set through <see cref="Label.SetText"/>.
/// </summary>
public partial class Localization : StaticBehaviour, ILocalization
{
    const string TextsFolder = "texts";

    /// <summary>Languages offered to the player. For any other language the texts are in English.</summary>
    public List<Language> availableLanguages = [];

    /// <summary>Saved number that holds the player's choice of language; 0 if he has made none.</summary>
    public ReferenceGetter dataLanguage = new();

    readonly Dictionary<string, LocalizedItem> items = [];
    readonly Dictionary<string, string> localizedKeys = [];

    /// <summary>Keyboard layout by which the texts name keys.</summary>
    string keyboard = "";

    public override StaticType StaticType => StaticType.Localization;

    /// <summary>Language in which the texts are shown. Numbers and plural forms follow it.</summary>
    public Language CurrentLanguage { get; private set; }

    DataLong? Choice => dataLanguage.GetData<DataLong>();

    public List<Language> GetAvailableLanguages() => availableLanguages;

    /// <summary>Returns the language with exactly this name, or English if there is none.</summary>
    public static Language GetSystemLanguage(string name) => Enum.IsDefined(typeof(Language), name) ? Enum.Parse<Language>(name) : Language.English;

    /// <summary>Gets the text for a key in the current language. Returns whether there is one.</summary>
    public bool TryLocalize(string? key, out string text)
    {
        text = "none";
        if (string.IsNullOrEmpty(key)) return false;
        var found = localizedKeys.TryGetValue(key, out var localized);
        text = localized ?? "";
        return found;
    }

    /// <summary>Switches to a language and saves the player's choice.</summary>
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

    /// <summary>Names keys anew when the player has switched to another keyboard layout.</summary>
    protected override void OnFrame()
    {
        if (keyboard != KeyboardLayout.Labels) ShowTexts(CurrentLanguage);
    }

    /// <summary>Switches to a language and translates what is on screen already.</summary>
    void Show(Language language)
    {
        ShowTexts(language);
        Event(Message.TranslateAll);
        SendToUI(Message.TranslateAll);
    }

    void ShowTexts(Language language)
    {
        var keysOfTexts = KeysOfTexts();
        Init(language);
        foreach (var label in Scene.FindComponents<Label>(evenInactive: true)) Retranslate(label, keysOfTexts);
    }

    /// <summary>Returns the key of each translated text, compared by reference. A player who calls himself "Shop" therefore keeps his name.</summary>
    Dictionary<string, string> KeysOfTexts()
    {
        var keys = new Dictionary<string, string>(ReferenceEqualityComparer.Instance);
        foreach (var (key, text) in localizedKeys)
            if (text != "") keys[text] = key;
        return keys;
    }

    static void Retranslate(Label label, Dictionary<string, string> keysOfTexts)
    {
        try
        {
            if (!label.RefreshText() && keysOfTexts.TryGetValue(label.Text, out var key)) label.Text = key.Translate();
        }
        catch (Exception error) { Log.Error(error, label); }
    }

    void Init(Language language)
    {
        CurrentLanguage = availableLanguages.Contains(language) ? language : Language.English;
        keyboard = KeyboardLayout.Labels;
        localizedKeys.Clear();
        foreach (var item in items.Values)
            if ((item.GetValue(CurrentLanguage) ?? item.GetValue(Language.English)) is { } text) localizedKeys[item.Key] = NameKeys(text);
        Log.Info($"{Object.Name} inited: {language.ToString().FormatString("color:magenta")}");
    }

    /// <summary>Replaces each key in braces, such as {V}, by what is printed on it on the player's keyboard.</summary>
    static string NameKeys(string text) => KeyInBraces().Replace(text, static key => KeyboardLayout.LabelOf(Enum.Parse<Key>(key.Groups[1].ValueSpan)));

    [GeneratedRegex(@"\{([A-Z])\}")]
    private static partial Regex KeyInBraces();

    public Dictionary<string, object?> Serialize() => items.ToDictionary(item => item.Key, item => (object?)item.Value.Serialize());

    /// <summary>Adds or replaces texts. They are shown after the next change of language.</summary>
    public void Deserealize(Dictionary<string, object?> dictionary)
    {
        foreach (var (key, values) in dictionary)
            if (values is Dictionary<string, object?> texts) Item(key).Deserealize(texts);
            else Log.Warning($"The text '{key}' has no languages");
    }

    /// <summary>Writes all texts to the localization file.</summary>
    public void Save() => Files?.PutIntoFile(FileType.Localization, Serialize());

    /// <summary>Adds the texts of the localization file, if there is one.</summary>
    public void Load()
    {
        if (Files?.GetFromFile(FileType.Localization) is { } texts) Deserealize(texts);
    }

    LocalizedItem Item(string key) => items.TryGetValue(key, out var known) ? known : items[key] = new(key);
}

/// <summary>The part of the game that a translated text belongs to.</summary>
public enum LocalizationType
{
    All = -1,
    None = 0,
    Interface = 1,
    Task = 2,
    Vehicle = 3,
    Module = 4,
    Tutorial = 5,
    Combo = 6,
    Vote = 7,
    Tip = 8,
}
