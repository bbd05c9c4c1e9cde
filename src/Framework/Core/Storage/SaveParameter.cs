using System.Globalization;

namespace Vrex;

/// <summary>
/// A local preference. Parameters can be chained: the last one holds the value, and the values of those before it are
/// part of the key, as in "_Weapon_2_Weapon", the weapon in slot 2.
/// </summary>
public abstract class SaveParameter(SaveKey key)
{
    const int Ids = 1 << 15;

    SaveParameter? additional;

    /// <summary>Tells parameters of the same key apart in the log.</summary>
    int? id;

    public SaveKey Key => key;

    /// <summary>Fixed when it is first asked for, whatever becomes of the values.</summary>
    public string KeyString => field ??= $"_{FullKey}";

    public string FullKey => additional == null ? $"{key}"
        : string.Create(CultureInfo.InvariantCulture, $"{key}_{Own}_{additional.FullKey}");

    public object Value
    {
        get => Last.Own;
        set => Last.Own = value;
    }

    /// <summary>The value of this parameter itself.</summary>
    protected abstract object Own { get; set; }

    SaveParameter Last => additional?.Last ?? this;

    public void SetDepth(SaveParameter next) => Last.additional = next;

    public void Save() => Saves.Set(this);
    public object Load() => Saves.Get(this);

    /// <param name="kind">Only says as what it is read: while nothing is stored, the value stays.</param>
    public T Load<T>(T kind) where T : IConvertible => (T)Convert.ChangeType(Load(), kind.GetType(), CultureInfo.InvariantCulture);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{id ??= GameRandom.Source.Next(Ids)} - {KeyString}: {Value}");

    /// <summary>A password is never written in the clear: it stays in memory.</summary>
    internal bool IsSecret => key == SaveKey.Password || additional is { IsSecret: true };

    /// <summary>Nothing for a kind of value that can't be stored.</summary>
    internal static SaveParameter? Of(SaveKey key, object? value) => value switch
    {
        int number => new SaveInt(key, number),
        float number => new SaveFloat(key, number),
        string text => new SaveString(key, text),
        _ => null,
    };

    internal Dictionary<string, object?> Serialize() => new() { ["key"] = $"{key}", ["value"] = Own, ["additional"] = additional?.Serialize() };

    /// <summary>From JSON, which reads every number at its widest.</summary>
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

    /// <summary>What was never stored leaves the value as it is.</summary>
    protected abstract void Read(Preferences preferences, string name);
}

/// <summary>A number with a fraction among the local preferences.</summary>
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

/// <summary>A whole number among the local preferences.</summary>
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

/// <summary>A text among the local preferences.</summary>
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
