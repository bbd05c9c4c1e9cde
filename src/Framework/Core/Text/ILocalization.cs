namespace Vrex;

/// <summary>Translated texts of the game.</summary>
public interface ILocalization : IStatic
{
    /// <summary>Looks up a text in the player's language. Returns false if there is none.</summary>
    bool TryLocalize(string? key, out string text);
    List<Language> GetAvailableLanguages();

    /// <summary>Changes the language of the game.</summary>
    void SetSystemLanguage(Language language);
    Language CurrentLanguage { get; }
}
