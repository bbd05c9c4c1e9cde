namespace Vrex;

/// <summary>The short way to services, records and saved data, one file a concern.</summary>
public static partial class ExtensionsBase
{
    /// <summary>
    /// Reads one value of a record's dictionary form. What is missing or of another kind is logged and gives the
    /// default: a long is no double, and a double no long and no float. An enumeration is read by name.
    /// </summary>
    public static T? Extract<T>(this Dictionary<string, object?>? dictionary, string key)
    {
        if (dictionary is null)
        {
            Log.Error($"Dictionary is null! '{key}'");
            return default;
        }
        if (!dictionary.TryGetValue(key, out var value))
        {
            Log.Warning($"Key was not found '{key}'");
            return default;
        }
        if (typeof(T).IsEnum) value = Member(typeof(T), value as string) ?? value;

        if (value is T result) return result;
        if (value is not null || typeof(T).IsValueType)
            Log.Error($"Can't convert '{key}' to format '{typeof(T).Name}', it '{value?.GetType().Name ?? "null"}'");
        return default;
    }

    /// <summary>The one with that name, in whatever letters.</summary>
    internal static object? Member(Type enumeration, string? text)
    {
        var name = Enum.GetNames(enumeration).FirstOrDefault(name => name.Equals(text, StringComparison.OrdinalIgnoreCase));
        return name is null ? null : Enum.Parse(enumeration, name);
    }
}
