namespace Vrex;

public static partial class ExtensionMethods
{
    static readonly CachedService<ILocalization> localization = new(StaticType.Localization);

    /// <summary>The game's translated texts, or null if the game has none.</summary>
    public static ILocalization? Localization => ExtensionsBase.Exists(StaticType.Localization) ? localization.Value : null;

    /// <summary>Returns the text with this key in the player's language, or the key itself if there is none.</summary>
    public static string Translate(this string key) =>
        Localization is { } texts && texts.TryLocalize(key, out var text) ? text : key;
}
