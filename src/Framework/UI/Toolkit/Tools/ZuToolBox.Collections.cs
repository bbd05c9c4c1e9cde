namespace ZuTools;

public static partial class ZuToolBox
{
    /// <summary>Takes over the entries of the other map, also in place of own ones.</summary>
    public static void MergeDict<K, V>(IDictionary<K, V> target, IDictionary<K, V>? addHash)
    {
        if (addHash == null || addHash == target) return;
        foreach (var (key, value) in addHash) target[key] = value;
    }

    public static K? GetKeyByValue<K, V>(IEnumerable<KeyValuePair<K, V>> dict, V value) =>
        dict.FirstOrDefault(entry => EqualityComparer<V>.Default.Equals(entry.Value, value)).Key;

    public static T[] ToArray<T>(IEnumerable<T>? source) => [.. source ?? []];

    /// <param name="count">0 for all to the end.</param>
    public static List<T> SubList<T>(IEnumerable<T>? source, int fromIndex = 0, int count = 0) =>
        [.. (source ?? []).Skip(fromIndex).Take(count == 0 ? int.MaxValue : count)];

    public static int GetMax(List<int> list) => list.DefaultIfEmpty(int.MinValue).Max();

    /// <summary>Reads one switch from each character: "1" is on.</summary>
    public static List<bool> StringToListOfBool(string source) => [.. source.Select(letter => letter == '1')];
}
