using System.Diagnostics.CodeAnalysis;

namespace Vrex;

/// <summary>
/// The local preferences that were used since the start. Each key has one parameter, the first that came with it:
/// its value is what a later reader gets while nothing is stored.
/// </summary>
public abstract class Saves
{
    static int batchDepth;

    protected readonly Dictionary<string, SaveParameter> parameters = [];

    static Saves() => Game.Resetting += () => Instance = new PrefsSaves();

    public static Saves Instance { get; private set; } = new PrefsSaves();

    /// <summary>Stores the value at once.</summary>
    public static void Set(SaveParameter parameter) => Instance.SetParameter(parameter);
    public static object Get(SaveParameter parameter) => Instance.GetParameter(parameter);

    /// <summary>Only texts, ints and floats can be stored: of anything else the default is all there is.</summary>
    public static T Get<T>(SaveKey key, T defaultValue) where T : notnull =>
        SaveParameter.Of(key, defaultValue) is { } parameter ? (T)Get(parameter) : defaultValue;

    public static void Set(SaveKey key, object value) => SaveParameter.Of(key, value)?.Save();

    /// <summary>All that is stored meanwhile reaches the disk in one write: a price is never there without what it bought.</summary>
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

    /// <summary>Writes all parameters.</summary>
    public abstract void Save();

    /// <summary>Reads all parameters anew.</summary>
    public abstract void Load();

    public virtual bool Contains(string key) => parameters.ContainsKey(key);
    public virtual bool TryGetValue(string key, [NotNullWhen(true)] out SaveParameter? parameter) => parameters.TryGetValue(key, out parameter);
    public virtual void AddParameter(SaveParameter parameter) => parameters.TryAdd(parameter.KeyString, parameter);

    public virtual void SetParameter(SaveParameter parameter)
    {
        var known = Register(parameter);
        known.Value = parameter.Value;
        known.SaveToSystem();
    }

    public object GetParameter(SaveParameter parameter)
    {
        var known = Register(parameter);
        known.LoadFromSystem();
        return known.Value;
    }

    internal static void Flush()
    {
        if (batchDepth == 0 && DataFolder.HasCurrent) SaveNotice.TrySave(DataFolder.Current.Preferences.Save);
    }

    SaveParameter Register(SaveParameter parameter)
    {
        AddParameter(parameter);
        return parameters[parameter.KeyString];
    }
}

/// <summary>Keeps its parameters among the preferences of the data folder.</summary>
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

/// <summary>Keeps a set of parameters in a file of its own, each as the links of its chain.</summary>
public class JSONSaves : Saves
{
    public string path = "Saves", fileName = "Parameters.dat";

    public string FullPath => DataFolder.Current.PathOf(Name);

    string Name => $"{path}/{fileName}";

    public override void Save() => SaveNotice.TrySave(() =>
    {
        var chains = parameters.Values.Where(parameter => !parameter.IsSecret).ToDictionary(parameter => parameter.KeyString, object? (parameter) => parameter.Serialize());
        Directory.CreateDirectory(Path.GetDirectoryName(FullPath)!);
        DataFolder.Current.Write(Name, Json.Write(chains));
    });

    /// <summary>Without a readable file the parameters stay as they are.</summary>
    public override void Load()
    {
        if (DataFolder.Current.ReadObject(Name) is not { } chains) return;
        parameters.Clear();
        foreach (var parameter in chains.Values.Select(SaveParameter.Read).OfType<SaveParameter>()) AddParameter(parameter);
    }
}

public static partial class ExtensionMethods
{
    public static int Get(this SaveKey key, int defaultValue) => Saves.Get(key, defaultValue);
    public static float Get(this SaveKey key, float defaultValue) => Saves.Get(key, defaultValue);
    public static string Get(this SaveKey key, string defaultValue) => Saves.Get(key, defaultValue);

    public static void Set(this SaveKey key, int value) => Saves.Set(key, value);
    public static void Set(this SaveKey key, float value) => Saves.Set(key, value);
    public static void Set(this SaveKey key, string value) => Saves.Set(key, value);
}

/// <summary>What a local preference is about. The names are part of the stored keys.</summary>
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
