using Vrex;

namespace ZuTools;

/// <summary>A text in one language.</summary>
public class TranslatedValue
{
    public Language language = Language.English;
    public string value = "Item";

    public TranslatedValue() { }

    /// <summary>Creates a text that is still to be translated.</summary>
    public TranslatedValue(Language language) => (this.language, value) = (language, $"TODO: {language}");
}
