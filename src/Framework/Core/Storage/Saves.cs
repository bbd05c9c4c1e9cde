namespace Vrex;

/// <summary>
/// The local preferences that were used since the start. Each key has one parameter, the first that came with it:
/// its value is what a later reader gets while nothing is stored.
/// </summary>
public static class Saves
{
    static readonly Dictionary<string, SaveParameter> parameters = [];
    static int gathering;

    static Saves() => Game.Resetting += parameters.Clear;

    /// <summary>Stores the value at once.</summary>
    public static void Set(SaveParameter parameter)
    {
        var known = Register(parameter);
        known.Value = parameter.Value;
        known.SaveToSystem();
    }

    /// <summary>All that is stored meanwhile reaches the disk in one write: a price is never there without what it bought.</summary>
    public static void Together(Action changes)
    {
        gathering++;
        try { changes(); }
        finally
        {
            gathering--;
            Flush();
        }
    }

    public static object Get(SaveParameter parameter)
    {
        var known = Register(parameter);
        known.LoadFromSystem();
        return known.Value;
    }

    public static int Get(SaveKey key, int defaultValue) => (int)Get(new SaveInt(key, defaultValue));
    public static float Get(SaveKey key, float defaultValue) => (float)Get(new SaveFloat(key, defaultValue));
    public static string Get(SaveKey key, string defaultValue) => (string)Get(new SaveString(key, defaultValue));

    public static void Set(SaveKey key, int value) => Set(new SaveInt(key, value));
    public static void Set(SaveKey key, float value) => Set(new SaveFloat(key, value));
    public static void Set(SaveKey key, string value) => Set(new SaveString(key, value));

    internal static void Flush()
    {
        if (gathering == 0 && DataFolder.IsThere) SaveNotice.Try(DataFolder.Current.Preferences.Save);
    }

    static SaveParameter Register(SaveParameter parameter)
    {
        if (parameters.TryGetValue(parameter.KeyString, out var known)) return known;
        return parameters[parameter.KeyString] = parameter;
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
}
