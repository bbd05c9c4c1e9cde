namespace Vrex;

/// <summary>What each language calls itself, so that a player finds his own in any other.</summary>
static class LanguageNames
{
    static readonly Dictionary<Language, string> names = new()
    {
        [Language.English] = "English",
        [Language.Russian] = "Русский",
        [Language.German] = "Deutsch",
        [Language.French] = "Français",
        [Language.Spanish] = "Español",
        [Language.Italian] = "Italiano",
        [Language.Portuguese] = "Português",
        [Language.Turkish] = "Türkçe",
    };

    public static string NativeName(this Language language) => names.GetValueOrDefault(language) ?? language.ToString();
}
