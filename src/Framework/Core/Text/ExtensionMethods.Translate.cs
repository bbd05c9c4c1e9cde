using System.Globalization;

namespace Vrex;

public static partial class ExtensionMethods
{
    static readonly CachedService<ILocalization> localization = new(StaticType.Localization);

    /// <summary>The game's translated texts, or null if the game has none.</summary>
    public static ILocalization? Localization => ExtensionsBase.Exists(StaticType.Localization) ? localization.Value : null;

    /// <summary>Language of the game's texts, or the device's language if the game has no texts.</summary>
    static Language PlayerLanguage => Localization?.CurrentLanguage ?? DeviceLanguage.Current;

    /// <summary>Returns the text with this key in the player's language, or the key itself if there is none.</summary>
    public static string Translate(this string key) =>
        Localization is { } texts && texts.TryLocalize(key, out var text) ? text : key;

    /// <summary>Returns the text with this key in the player's language, with values in place of {0}, {1} and so on. Numbers are written as the language has them.</summary>
    public static string Translate(this string key, params object?[] values) => string.Format(key.Translate(), Array.ConvertAll(values, AsRead));

    static object? AsRead(object? value) =>
        value is int or long or float or double ? System.Convert.ToDouble(value, CultureInfo.InvariantCulture).ToDecimal() : value;

    /// <summary>Returns a translated caption and its value, such as "Version: 0.1.0". French has a space before the colon.</summary>
    public static string WithValue(this string caption, string? value) => $"{caption}{(PlayerLanguage == Language.French ? "\u00a0:" : ":")} {value}";
}
