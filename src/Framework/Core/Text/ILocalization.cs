namespace Vrex;

/// <summary>Knows the texts of the game in the player's language.</summary>
public interface ILocalization : IStatic
{
    bool TryLocalize(string? key, out string text);
    List<Language> GetAvailableLanguages();
    void SetSystemLanguage(Language language);
    Language CurrentLanguage { get; }
}
