using System.Diagnostics.CodeAnalysis;

namespace Vrex;

/// <summary>
/// Local preferences used since the program started. The first parameter with a key is kept: its value is the default for all
/// later readers as long as nothing is stored.
/// </summary>
public abstract class Saves
{
    static int batchDepth;

    /// <summary>Parameters used so far, by their full keys.</summary>
    protected readonly Dictionary<string, SaveParameter> parameters = [];

    static Saves() => Game.Resetting += () => Instance = new PrefsSaves();

    /// <summary>Store that all static methods of this class use.</summary>
    public static Saves Instance { get; private set; } = new PrefsSaves();

    /// <summary>Stores a parameter's value at once.</summary>
    public static void Set(SaveParameter parameter) => Instance.SetParameter(parameter);

    /// <summary>Returns the stored value. If nothing is stored, returns the value of the parameter that first used this key.</summary>
    public static object Get(SaveParameter parameter) => Instance.GetParameter(parameter);

    /// <summary>
    /// Returns a stored value, or the default if there is none. Only texts, ints and floats can be stored; any other type always
    /// returns the default.
    /// </summary>
    public static T Get<T>(SaveKey key, T defaultValue) where T : notnull =>
        SaveParameter.Of(key, defaultValue) is { } parameter ? (T)Get(parameter) : defaultValue;

    /// <summary>Stores a text, int or float at once. Values of other types are ignored.</summary>
    public static void Set(SaveKey key, object value) => SaveParameter.Of(key, value)?.Save();

    /// <summary>
    /// Runs changes and writes everything they store to disk at once. After a crash, a purchase is never there without its
    /// payment or the other way round.
    /// </summary>
    public static void Batch(Action changes)
    {
        batchDepth++;
        try { changes(); }
        finally
        {
            batchDepth--;
            Flush();
        }
    }

    /// <summary>Writes all parameters to disk.</summary>
    public abstract void Save();

    /// <summary>Reads all parameters from disk again.</summary>
    public abstract void Load();

    /// <summary>Whether a parameter with this full key has been used since the program started.</summary>
    public virtual bool Contains(string key) => parameters.ContainsKey(key);

    /// <summary>Looks up a parameter by its full key. Returns false if none has been used since the program started.</summary>
    public virtual bool TryGetValue(string key, [NotNullWhen(true)] out SaveParameter? parameter) => parameters.TryGetValue(key, out parameter);

    /// <summary>Adds a parameter, unless its key is already in use.</summary>
    public virtual void AddParameter(SaveParameter parameter) => parameters.TryAdd(parameter.KeyString, parameter);

    /// <summary>Stores a parameter's value at once.</summary>
    public virtual void SetParameter(SaveParameter parameter)
    {
        var known = Register(parameter);
        known.Value = parameter.Value;
        known.SaveToSystem();
    }

    /// <summary>Returns the stored value. If nothing is stored, returns the value of the parameter that first used this key.</summary>
    public object GetParameter(SaveParameter parameter)
    {
        var known = Register(parameter);
        known.LoadFromSystem();
        return known.Value;
    }

    /// <summary>Writes the preferences to disk, unless a batch is running.</summary>
    internal static void Flush()
    {
        if (batchDepth == 0 && DataFolder.HasCurrent) SaveNotice.TrySave(DataFolder.Current.Preferences.Save);
    }

    /// <summary>Adds the parameter if its key is new, and returns the one kept under this key.</summary>
    SaveParameter Register(SaveParameter parameter)
    {
        AddParameter(parameter);
        return parameters[parameter.KeyString];
    }
}

/// <summary>Stores parameters in the preferences file of the data folder.</summary>
public class PrefsSaves : Saves
{
    public override void Save() => Batch(() =>
    {
        foreach (var parameter in parameters.Values) parameter.SaveToSystem();
    });

    public override void Load()
    {
        foreach (var parameter in parameters.Values) parameter.LoadFromSystem();
    }
}

/// <summary>Stores parameters in a separate JSON file instead of the preferences. Each entry contains all parameters of its key.</summary>
public class JSONSaves : Saves
{
    /// <summary>Place of the file below the data folder: its folder (path) and its name (fileName).</summary>
    public string path = "Saves", fileName = "Parameters.dat";

    public string FullPath => DataFolder.Current.PathOf(Name);

    string Name => $"{path}/{fileName}";

    public override void Save() => SaveNotice.TrySave(() =>
    {
        var chains = parameters.Values.Where(parameter => !parameter.IsSecret).ToDictionary(parameter => parameter.KeyString, object? (parameter) => parameter.Serialize());
        Directory.CreateDirectory(Path.GetDirectoryName(FullPath)!);
        DataFolder.Current.Write(Name, Json.Write(chains));
    });

    /// <summary>Reads all parameters from the file. If it is missing or unreadable, they stay unchanged.</summary>
    public override void Load()
    {
        if (DataFolder.Current.ReadObject(Name) is not { } chains) return;
        parameters.Clear();
        foreach (var parameter in chains.Values.Select(SaveParameter.Read).OfType<SaveParameter>()) AddParameter(parameter);
    }
}

public static partial class ExtensionMethods
{
    /// <inheritdoc cref="Saves.Get{T}(SaveKey, T)"/>
    public static int Get(this SaveKey key, int defaultValue) => Saves.Get(key, defaultValue);

    /// <inheritdoc cref="Saves.Get{T}(SaveKey, T)"/>
    public static float Get(this SaveKey key, float defaultValue) => Saves.Get(key, defaultValue);

    /// <inheritdoc cref="Saves.Get{T}(SaveKey, T)"/>
    public static string Get(this SaveKey key, string defaultValue) => Saves.Get(key, defaultValue);

    /// <summary>Stores the value at once.</summary>
    public static void Set(this SaveKey key, int value) => Saves.Set(key, value);

    /// <summary>Stores the value at once.</summary>
    public static void Set(this SaveKey key, float value) => Saves.Set(key, value);

    /// <summary>Stores the value at once.</summary>
    public static void Set(this SaveKey key, string value) => Saves.Set(key, value);
}

/// <summary>Names of local preferences. They are part of the stored keys, so they must not change.</summary>
public enum SaveKey
{
    None = 0,
    Login = 1,
    Unit = 2,
    Weapon = 3,
    Password = 4,
    Battles = 5,
    Victories = 6,
    RememberPassword = 7,
    Credits = 8,
    Experience = 9,
    ItemShop = 10,
    Status = 11,
    ItemOption = 12,
    OptionValue = 13,
    PrimaryWeapon = 14,
    SecondaryWeapon = 15,
    IsFirstLoading = 16,
    Slots = 17,
    Slot = 18,
    Skin = 19,
    Version = 20,
    Ship = 21,
    Map = 22,
}
