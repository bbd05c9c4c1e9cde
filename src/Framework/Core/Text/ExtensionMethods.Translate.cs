namespace Vrex;

public static partial class ExtensionMethods
{
    static readonly CachedService<ILocalization> localization = new(StaticType.Localization);

    public static ILocalization? Localization => ExtensionsBase.Exists(StaticType.Localization) ? localization.Value : null;

    /// <summary>The text in the player's language, or the key itself where there is none.</summary>
    public static string Translate(this string key) =>
        Localization is { } texts && texts.TryLocalize(key, out var text) ? text : key;
}
