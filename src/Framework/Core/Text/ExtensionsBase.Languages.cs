using System.Diagnostics.CodeAnalysis;

namespace Vrex;

public static partial class ExtensionsBase
{
    /// <summary>
    /// Language codes of the translated texts. Catalan stands for Latin American Spanish and Unknown for Brazilian Portuguese,
    /// which have no member of their own.
    /// </summary>
    static readonly Dictionary<Language, string> codes = new()
    {
        [Language.Catalan] = "ES-LATAM",
        [Language.English] = "EN",
        [Language.French] = "FR",
        [Language.German] = "DE",
        [Language.Italian] = "IT",
        [Language.Japanese] = "JA",
        [Language.Korean] = "KO",
        [Language.Portuguese] = "PT-EU",
        [Language.Russian] = "RU",
        [Language.Spanish] = "ES-EU",
        [Language.Thai] = "TH",
        [Language.Turkish] = "TR",
        [Language.ChineseSimplified] = "ZN",
        [Language.Unknown] = "PT-BR",
    };

    static readonly Dictionary<string, Language> languages = codes.ToDictionary(code => code.Value, code => code.Key);

    /// <summary>Returns the code of the language's texts, such as "EN", or its name in lower case if it has no texts.</summary>
    public static string ToSmall(this Language language) => codes.GetValueOrDefault(language) ?? language.ToString().ToLowerInvariant();

    /// <summary>Returns the language with this code, name or number. Anything else returns Afrikaans.</summary>
    public static Language ToLanguage(this string language) =>
        languages.TryGetValue(language, out var coded) ? coded
        : Enum.TryParse<Language>(language, ignoreCase: true, out var named) ? named
        : Language.Afrikaans;

    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? text) => string.IsNullOrEmpty(text);
}
