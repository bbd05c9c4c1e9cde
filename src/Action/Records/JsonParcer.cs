using System.Collections;
using System.Reflection;

namespace Vrex;

/// <summary>
/// Keeps records of weapons and pick-ups, each in a file of its own. One that is not in the data folder is taken from
/// the game's content, as "json/weapons/Rifle". Nothing is remembered: that is for the storages that ask.
/// </summary>
public class JsonParcer : StaticBehaviour, IJsonParcer
{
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
        Trace($"Try to save to file '{name}': '{DataFolder.Current.PathOf(FileOf(type, name))}'");
        DataFolder.Current.Write(FileOf(type, name), text);
    }

    public T? GetData<T>(AssetBundleType type, string name) where T : class
    {
        if (!IsFileName(name)) return null;
        var record = ReadSaved<T>(type, name) ?? ReadShipped<T>(type, name);
        if (record == null) Log.Info($"Try to load from file '{FileOf(type, name)}' - DOES NOT EXIST!", this);
        return record;
    }

    /// <summary>Nothing for a text that is empty or holds no such record.</summary>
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
        if (!DataFolder.IsThere) return null;
        var file = FileOf(type, name);
        Trace($"Try to load from file '{name}': '{DataFolder.Current.PathOf(file)}'");
        try { return Parse<T>(DataFolder.Current.Read(file), file); }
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

    void Trace(string text)
    {
        if (debug) Log.Info(text, this);
    }

    /// <summary>What the content holds in files of its own, such as a figure's moves, is not written down.</summary>
    static object? Plain(object? value) => value switch
    {
        null or string or bool or int or long or float or double => value,
        Enum => Convert.ToInt32(value),
        IList list => list.Cast<object?>().Select(Plain).ToList(),
        _ when Resources.CanLoad(value.GetType()) => null,
        _ => FieldsOf(value.GetType()).ToDictionary(field => field.Name, field => Plain(field.GetValue(value))),
    };

    static IEnumerable<FieldInfo> FieldsOf(Type? type) => type == null
        ? []
        : FieldsOf(type.BaseType).Concat(type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly).OrderBy(field => field.MetadataToken));
}

/// <summary>Keeps records in files, one for each name, in a folder for each kind of package.</summary>
public interface IJsonParcer : IStatic
{
    void SaveData<T>(T record, AssetBundleType type, string name) where T : class;
    T? GetData<T>(AssetBundleType type, string name) where T : class;
}
