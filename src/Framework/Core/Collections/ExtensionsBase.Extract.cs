namespace Vrex;

/// <summary>Short access to services, configuration records and saved data, one file for each topic.</summary>
public static partial class ExtensionsBase
{
    /// <summary>
    /// Returns a value from a dictionary that was read from a file. Logs a missing value or a wrong type and returns the default
    /// value. Types must match exactly: a long is not read as a double, nor a double as a float. Enums are read by name.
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

    /// <summary>Returns the enum member with this name, ignoring upper and lower case, or null if there is none.</summary>
    internal static object? Member(Type enumeration, string? text)
    {
        var name = Enum.GetNames(enumeration).FirstOrDefault(name => name.Equals(text, StringComparison.OrdinalIgnoreCase));
        return name is null ? null : Enum.Parse(enumeration, name);
    }
}
