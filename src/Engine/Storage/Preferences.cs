namespace Engine;

/// <summary>Small values under a name. A value of another kind than the one asked for counts as none.</summary>
public sealed class Preferences
{
    const string FileName = "preferences.json";

    readonly DataFolder folder;
    readonly Dictionary<string, object?> values;
    bool changed;

    internal Preferences(DataFolder folder)
    {
        this.folder = folder;
        values = folder.ReadWithBackup(FileName) ?? [];
    }

    public bool Has(string name) => values.ContainsKey(name);

    public int Get(string name, int otherwise) => values.GetValueOrDefault(name) is long value ? (int)Math.Clamp(value, int.MinValue, int.MaxValue) : otherwise;
    public float Get(string name, float otherwise) => values.GetValueOrDefault(name) is double value ? (float)value : otherwise;
    public string Get(string name, string otherwise) => values.GetValueOrDefault(name) as string ?? otherwise;

    public void Set(string name, int value) => Put(name, (long)value);
    public void Set(string name, float value) => Put(name, (double)value);
    public void Set(string name, string value) => Put(name, value);

    public void Delete(string name) => changed |= values.Remove(name);

    /// <summary>Forgets all values. What they were stays in a file beside this one, for a person who wants them back.</summary>
    public void Clear()
    {
        folder.Write($"{FileName}.{Clock.Now:yyyyMMdd-HHmmss}.old", Json.Write(values));
        values.Clear();
        changed = true;
    }

    /// <summary>Writes the file if anything has changed since the last time.</summary>
    public void Save()
    {
        if (!changed) return;
        folder.WriteWithBackup(FileName, Json.Write(values));
        changed = false;
    }

    void Put(string name, object value)
    {
        if (value.Equals(values.GetValueOrDefault(name))) return;
        values[name] = value;
        changed = true;
    }
}
