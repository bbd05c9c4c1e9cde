namespace Vrex;

/// <summary>Short access to services, configuration records and saved data, one file for each topic.</summary>
public static partial class ExtensionsBase
{
    /// <summary>Content of the save file that is being read now, or null.</summary>
    static Dictionary<string, object?>? openFile;

    /// <summary>
    /// Returns a value from a dictionary that was read from a file. Logs a missing value or a wrong type and returns the default
    /// value. Types must match exactly: a long is not read as a double, nor a double as a float. Enums are read by name.
    /// </summary>
    public static T? Extract<T>(this Dictionary<string, object?>? dictionary, string key)
    {
        if (dictionary is null)
        {
            // In a save file, the missing dictionary is new or was logged before.
            if (openFile == null) Log.Error($"Dictionary is null! '{key}'");
            return default;
        }
        if (!dictionary.TryGetValue(key, out var value))
        {
            if (openFile == null || HasKey(openFile, key)) Log.Warning($"Key was not found '{key}'");
            return default;
        }
        if (typeof(T).IsEnum) value = Member(typeof(T), value as string) ?? value;

        if (value is T result) return result;
        if (value is not null || typeof(T).IsValueType)
            Log.Error($"Can't convert '{key}' to format '{typeof(T).Name}', it '{value?.GetType().Name ?? "null"}'");
        return default;
    }

    /// <summary>
    /// Reads a save file, which may be from an earlier version. A key that the whole file doesn't contain is then new, and
    /// <see cref="Extract{T}"/> does not log that it is missing.
    /// </summary>
    /// <param name="saved">Content of the file, or null if there is none.</param>
    internal static void ReadFile(Dictionary<string, object?>? saved, Action<Dictionary<string, object?>?> read)
    {
        openFile = saved;
        try { read(saved); }
        finally { openFile = null; }
    }

    static bool HasKey(object? value, string key) => value switch
    {
        Dictionary<string, object?> form => form.ContainsKey(key) || form.Values.Any(part => HasKey(part, key)),
        List<object?> items => items.Exists(item => HasKey(item, key)),
        _ => false,
    };

    /// <summary>Returns the enum member with this name, ignoring upper and lower case, or null if there is none.</summary>
    internal static object? Member(Type enumeration, string? text)
    {
        var name = Enum.GetNames(enumeration).FirstOrDefault(name => name.Equals(text, StringComparison.OrdinalIgnoreCase));
        return name is null ? null : Enum.Parse(enumeration, name);
    }
}
