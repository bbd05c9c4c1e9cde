namespace Engine;

/// <summary>Small values saved by name, such as settings. Reading a value as another type than it was saved with gives the default.</summary>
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

    /// <summary>Returns a saved whole number, or a default if there is none with this name.</summary>
    public int Get(string name, int otherwise) => values.GetValueOrDefault(name) is long value ? (int)Math.Clamp(value, int.MinValue, int.MaxValue) : otherwise;

    /// <summary>Returns a saved decimal number, or a default if there is none with this name.</summary>
    public float Get(string name, float otherwise) => values.GetValueOrDefault(name) is double value ? (float)value : otherwise;

    /// <summary>Returns a saved text, or a default if there is none with this name.</summary>
    public string Get(string name, string otherwise) => values.GetValueOrDefault(name) as string ?? otherwise;

    public void Set(string name, int value) => Put(name, (long)value);
    public void Set(string name, float value) => Put(name, (double)value);
    public void Set(string name, string value) => Put(name, value);

    public void Delete(string name) => changed |= values.Remove(name);

    /// <summary>Deletes all values. A copy of them is kept in a file next to the preferences, in case a person needs them back.</summary>
    public void Clear()
    {
        folder.Write($"{FileName}.{Clock.Now:yyyyMMdd-HHmmss}.old", Json.Write(values));
        values.Clear();
        changed = true;
    }

    /// <summary>Saves the values if any have changed since the last save.</summary>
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
