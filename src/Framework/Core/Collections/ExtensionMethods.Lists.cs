namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>By id; of two entries with the same one the later counts.</summary>
    public static Dictionary<int, T> ToDicrionary<T>(this IEnumerable<T> list) where T : IEntity
    {
        var entries = new Dictionary<int, T>();
        foreach (var entry in list) entries[entry.ID] = entry;
        return entries;
    }

    /// <summary>The lines from the given one on, each in a new line; -1 takes all.</summary>
    public static string Concat(this string[]? value, int startIndex = 5, int maxCount = -1) =>
        string.Concat((value ?? []).Skip(startIndex).Take(maxCount < 0 ? int.MaxValue : maxCount).Select(line => "\n" + line));
}
