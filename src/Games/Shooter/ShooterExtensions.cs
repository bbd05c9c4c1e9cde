namespace Vrex;

/// <summary>What the shooter's windows share.</summary>
public static class ShooterExtensions
{
    /// <summary>Destroys the entries of a list, and only then makes those that take their place.</summary>
    public static void ReplaceItems<T>(this List<T> items, IEnumerable<T?> successors) where T : class, IUIItem
    {
        items.ForEach(item => item.DestroySelf());
        items.Clear();
        items.AddRange(successors.OfType<T>());
    }

    /// <summary>In upper case, as the player's language writes it: Turkish has a dotted and a dotless i in both cases.</summary>
    public static string ToUpperLocalized(this string text) =>
        (ExtensionMethods.Localization?.CurrentLanguage == Language.Turkish ? text.Replace('i', 'İ').Replace('ı', 'I') : text).ToUpperInvariant();
}
