using Vrex;

namespace ZuTools;

/// <summary>A text in one language.</summary>
public class TranslatedValue
{
    public Language language = Language.English;
    public string value = "Item";

    public TranslatedValue() { }

    /// <summary>A text that still has to be written.</summary>
    public TranslatedValue(Language language) => (this.language, value) = (language, $"TODO: {language}");
}
