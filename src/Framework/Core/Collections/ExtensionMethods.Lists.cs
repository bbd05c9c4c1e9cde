namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Returns the entries by their id. If two share an id, the last one is used.</summary>
    public static Dictionary<int, T> ToDicrionary<T>(this IEnumerable<T> list) where T : IEntity
    {
        var entries = new Dictionary<int, T>();
        foreach (var entry in list) entries[entry.ID] = entry;
        return entries;
    }

    /// <summary>Joins the lines from <paramref name="startIndex"/> on, each after a line break. A <paramref name="maxCount"/> of -1 takes all.</summary>
    public static string Concat(this string[]? value, int startIndex = 5, int maxCount = -1) =>
        string.Concat((value ?? []).Skip(startIndex).Take(maxCount < 0 ? int.MaxValue : maxCount).Select(line => "\n" + line));
}
