namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Lists the values with their types, for log lines.</summary>
    public static string ToStringDebug<T>(this IEnumerable<T> values) =>
        "\n" + string.Concat(values.Select((value, i) => $"[{i}]{value} ({value?.GetType().Name ?? "none"})\n"));
}
