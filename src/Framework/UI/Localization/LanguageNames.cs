namespace Vrex;

/// <summary>The name of each language in that language, so that players recognise their own in any translation.</summary>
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
