namespace Vrex;

/// <summary>Extension methods shared by the shooter's windows.</summary>
public static class ShooterExtensions
{
    /// <summary>Destroys the entries of a list, and then fills the list with new ones.</summary>
    public static void ReplaceItems<T>(this List<T> items, IEnumerable<T?> successors) where T : class, IUIItem
    {
        items.ForEach(item => item.DestroySelf());
        items.Clear();
        items.AddRange(successors.OfType<T>());
    }

    /// <summary>Converts a text to upper case by the rules of the player's language. Turkish distinguishes a dotted and a dotless i.</summary>
    public static string ToUpperLocalized(this string text) =>
        (ExtensionMethods.Localization?.CurrentLanguage == Language.Turkish ? text.Replace('i', 'İ').Replace('ı', 'I') : text).ToUpperInvariant();
}
