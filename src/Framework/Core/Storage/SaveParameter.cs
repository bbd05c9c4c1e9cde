using System.Globalization;

namespace Vrex;

/// <summary>
/// A local preference, stored under a key. Parameters can be chained to form a longer key: the last one holds the value, and the
/// values before it become part of the key. For example, "_Weapon_2_Weapon" is the weapon in slot 2.
/// </summary>
public abstract class SaveParameter(SaveKey key)
{
    const int Ids = 1 << 15;

    /// <summary>Next parameter in the chain. Null if this one is the last.</summary>
    SaveParameter? additional;

    /// <summary>Random number that tells parameters with the same key apart in the log.</summary>
    int? id;

    public SaveKey Key => key;

    /// <summary>Full key under which the value is stored. Fixed on first use, even if values in the chain change later.</summary>
    public string KeyString => field ??= $"_{FullKey}";

    /// <summary>Key made of all parameters in the chain and the values between them.</summary>
    public string FullKey => additional == null ? $"{key}"
        : string.Create(CultureInfo.InvariantCulture, $"{key}_{Own}_{additional.FullKey}");

    /// <summary>Value of the last parameter in the chain, which is the one stored.</summary>
    public object Value
    {
        get => Last.Own;
        set => Last.Own = value;
    }

    /// <summary>Value of this parameter. If another parameter follows in the chain, it is part of the key instead of being stored.</summary>
    protected abstract object Own { get; set; }

    SaveParameter Last => additional?.Last ?? this;

    /// <summary>Appends a parameter to the end of the chain.</summary>
    public void SetDepth(SaveParameter next) => Last.additional = next;

    /// <summary>Stores the value on disk.</summary>
    public void Save() => Saves.Set(this);

    /// <summary>Returns the stored value. If nothing is stored, returns the value of the parameter that first used this key.</summary>
    public object Load() => Saves.Get(this);

    /// <summary>Returns the stored value, converted to type <typeparamref name="T"/>.</summary>
    /// <param name="kind">Any value of the type wanted. Not used as a default.</param>
    public T Load<T>(T kind) where T : IConvertible => (T)Convert.ChangeType(Load(), kind.GetType(), CultureInfo.InvariantCulture);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{id ??= GameRandom.Generator.Next(Ids)} - {KeyString}: {Value}");

    /// <summary>Whether the chain contains a password. Passwords are kept in memory only and never stored.</summary>
    internal bool IsSecret => key == SaveKey.Password || additional is { IsSecret: true };

    /// <summary>Returns a parameter for an int, float or string. Null for any other type, which cannot be stored.</summary>
    internal static SaveParameter? Of(SaveKey key, object? value) => value switch
    {
        int number => new SaveInt(key, number),
        float number => new SaveFloat(key, number),
        string text => new SaveString(key, text),
        _ => null,
    };
    internal Dictionary<string, object?> Serialize() => new() { ["key"] = $"{key}", ["value"] = Own, ["additional"] = additional?.Serialize() };

    /// <summary>Reads a chain from a dictionary. JSON has longs and doubles, which become ints and floats.</summary>
    internal static SaveParameter? Read(object? saved)
    {
        if (saved is not Dictionary<string, object?> link) return null;
        var value = link.GetValueOrDefault("value");
        var parameter = Of(link.Extract<SaveKey>("key"), value switch { long whole => (int)whole, double real => (float)real, _ => value });
        parameter?.additional = Read(link.GetValueOrDefault("additional"));
        return parameter;
    }

    internal void SaveToSystem()
    {
        if (IsSecret) return;
        Last.Write(DataFolder.Current.Preferences, KeyString);
        Saves.Flush();
    }

    internal void LoadFromSystem()
    {
        if (!IsSecret) Last.Read(DataFolder.Current.Preferences, KeyString);
    }

    protected abstract void Write(Preferences preferences, string name);

    /// <summary>Reads the value from the preferences. Keeps the present value if nothing is stored.</summary>
    protected abstract void Read(Preferences preferences, string name);
}

/// <summary>A local preference that holds a float.</summary>
public sealed class SaveFloat(SaveKey key, float number) : SaveParameter(key)
{
    protected override object Own
    {
        get => number;
        set => number = (float)value;
    }

    protected override void Write(Preferences preferences, string name) => preferences.Set(name, number);
    protected override void Read(Preferences preferences, string name) => number = preferences.Get(name, number);
}

/// <summary>A local preference that holds an int.</summary>
public sealed class SaveInt(SaveKey key, int number) : SaveParameter(key)
{
    protected override object Own
    {
        get => number;
        set => number = (int)value;
    }

    protected override void Write(Preferences preferences, string name) => preferences.Set(name, number);
    protected override void Read(Preferences preferences, string name) => number = preferences.Get(name, number);
}

/// <summary>A local preference that holds a text.</summary>
public sealed class SaveString(SaveKey key, string text) : SaveParameter(key)
{
    protected override object Own
    {
        get => text;
        set => text = (string)value;
    }

    protected override void Write(Preferences preferences, string name) => preferences.Set(name, text);
    protected override void Read(Preferences preferences, string name) => text = preferences.Get(name, text);
}
