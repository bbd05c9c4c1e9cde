using System.Collections;
using System.Reflection;
using System.Text.Json;

namespace Vrex;

/// <summary>
/// Saves and loads records of weapons and pick-ups, each in a file of its own. A record that isn't in the data folder is
/// read from the game's content, such as "json/weapons/Rifle". Nothing is cached here; the storages that ask do that.
/// </summary>
public class JsonParcer : StaticBehaviour, IJsonParcer
{
    /// <summary>Whether each step is written to the log.</summary>
    public bool debug = true;

    public override StaticType StaticType => StaticType.JsonParcer;

    public void SaveData<T>(T record, AssetBundleType type, string name) where T : class
    {
        var text = Json.WriteLine(Plain(record));
        Trace($"JSON: {text}");
        SaveTextToFile(text, type, name);
    }

    public void SaveTextToFile(string text, AssetBundleType type, string name)
    {
        if (!IsFileName(name)) return;
        var path = DataFolder.Current.PathOf(FileOf(type, name));
        Trace($"Try to save to file '{name}': '{path}'");
        SaveTextToFile(text, path);
    }

    /// <summary>Replaces a file of the data folder in one step.</summary>
    public static void SaveTextToFile(string text, string path) => DataFolder.Current.Write(path, text);

    /// <summary>Returns the text of a file in the data folder. Empty if there is no such file, null if the path is empty.</summary>
    public string? LoadTextFromFile(string? path)
    {
        if (string.IsNullOrEmpty(path)) return null;
        var text = DataFolder.Current.Read(path);
        if (text == null) Miss(path);
        return text ?? "";
    }

    public T? GetData<T>(AssetBundleType type, string name) where T : class
    {
        if (!IsFileName(name)) return null;
        var record = ReadSaved<T>(type, name) ?? ReadShipped<T>(type, name);
        if (record == null) Miss(FileOf(type, name));
        return record;
    }

    /// <summary>Reads a record from JSON text; null if the text is empty or holds no such record.</summary>
    public T? GetData<T>(string? json) where T : class => Parse<T>(json, typeof(T).Name);

    static string PathOf(AssetBundleType type, string name) => $"json/{type.ToString().ToLowerInvariant()}/{name}";
    static string FileOf(AssetBundleType type, string name) => $"assetbundles/{type}/{PathOf(type, name)}.json";

    bool IsFileName(string name)
    {
        var staysInside = name.AsSpan().IndexOfAny("/\\:\0") < 0;
        if (!staysInside) Log.Error($"'{name}' is refused as the name of a record: it would lead out of its folder.", this);
        return staysInside;
    }

    T? ReadSaved<T>(AssetBundleType type, string name) where T : class
    {
        if (!DataFolder.HasCurrent) return null;
        var file = DataFolder.Current.PathOf(FileOf(type, name));
        Trace($"Try to load from file '{name}': '{file}'");
        try { return File.Exists(file) ? Parse<T>(LoadTextFromFile(file), file) : null; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return Unreadable<T>($"{file}: {error.Message}"); }
    }

    T? ReadShipped<T>(AssetBundleType type, string name) where T : class
    {
        try { return Resources.Load<ContentData>(PathOf(type, name))?.Read<T>(); }
        catch (ContentException error) { return Unreadable<T>(error.Message); }
    }

    T? Parse<T>(string? json, string source) where T : class
    {
        if (string.IsNullOrEmpty(json)) return null;
        Trace($"Try to parse json: {json}");
        try { return ContentData.ReadSaved<T>(json, source); }
        catch (ContentException error) { return Unreadable<T>(error.Message); }
    }

    T? Unreadable<T>(string reason) where T : class
    {
        Log.Warning($"A record can't be read and counts as missing. {reason}", this);
        return null;
    }

    void Miss(string path) => Log.Info($"Try to load from file '{path}' - DOES NOT EXIST!", this);

    void Trace(string text)
    {
        if (debug) Log.Info(text, this);
    }

    /// <summary>Converts a value to types that JSON knows. Values that have content files of their own, such as animations, are left out.</summary>
    static object? Plain(object? value) => value switch
    {
        null or string or bool or int or long or float or double => value,
        Enum => Convert.ToInt32(value),
        IList list => list.Cast<object?>().Select(Plain).ToList(),
        _ when Resources.CanLoad(value.GetType()) => null,
        _ => MembersOf(value.GetType()).ToDictionary(member => member.Name, member => Plain(member.Field.GetValue(value))),
    };

    /// <summary>Returns the public fields and those behind public properties, in the order of their declaration. Those of a base class come first.</summary>
    static IEnumerable<(string Name, FieldInfo Field)> MembersOf(Type? type) => type == null ? [] : MembersOf(type.BaseType).Concat(
        from field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        orderby field.MetadataToken
        let property = type.GetProperty(field.Name.TrimStart('<').Split('>')[0])
        where field.IsPublic || property is { SetMethod.IsPublic: true }
        select (JsonNamingPolicy.CamelCase.ConvertName(property?.Name ?? field.Name), field));
}

/// <summary>Saves and loads records, one file for each name, in a folder for each kind.</summary>
public interface IJsonParcer : IStatic
{
    void SaveData<T>(T record, AssetBundleType type, string name) where T : class;
    T? GetData<T>(AssetBundleType type, string name) where T : class;
}
