namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Returns the values with their types as text for log lines, one per line.</summary>
    public static string ToStringDebug<T>(this IEnumerable<T> values) =>
        "\n" + string.Concat(values.Select((value, i) => $"[{i}]{value} ({value?.GetType().Name ?? "none"})\n"));
}
