namespace Vrex;

/// <summary>Loads the weapon records. Each is read when it is first asked for, and then kept.</summary>
public class WeaponStorage : StaticBehaviour, IWeaponStorage
{
    /// <summary>
    /// Records to write at start if <see cref="createSettings"/> is set. Each record that is read later is added, too.
    /// <see cref="GetSettings"/> doesn't search this list.
    /// </summary>
    public List<WeaponSettings> weapons = [];

    /// <summary>Animations by weapon class. If a class is listed twice, the last entry wins.</summary>
    public List<WeaponAnimatorController> controllers = [];

    /// <summary>Whether to write the records in <see cref="weapons"/> to the data folder at start.</summary>
    public bool createSettings;

    readonly Dictionary<string, WeaponSettings> known = [];

    public override StaticType StaticType => StaticType.WeaponStorage;

    public IWeaponData? GetSettings(string name)
    {
        Log.Info($"Try get weapon from json: {name}", this);
        return known.GetValueOrDefault(name) ?? Read(name);
    }

    protected override void OnFirstFrame()
    {
        if (!createSettings) return;
        foreach (var record in weapons) ActionServices.JsonParcer?.SaveData(record, AssetBundleType.Weapons, record.Name);
    }

    /// <summary>Reads a record from the data folder; null if there is none.</summary>
    protected virtual WeaponSettings? Find(string name) => ActionServices.JsonParcer?.GetData<WeaponSettings>(AssetBundleType.Weapons, name);

    WeaponSettings? Read(string name)
    {
        Log.Info($"Get weapon from json: {name}", this);
        if (Find(name) is not { } record)
        {
            Log.Error($"Weapon '{name}' is NULL!", this);
            return null;
        }
        if (controllers.FindLast(entry => entry.WeaponClass == record.weaponClass) is { } moves) record.AnimatorController = moves.AnimatorController;
        weapons.Add(record);
        return known[name] = record;
    }
}

/// <summary>Animations of characters who hold a weapon of one class.</summary>
public class WeaponAnimatorController
{
    /// <summary>Label for whoever edits the content. The program doesn't read it.</summary>
    public string name = "";
    public AnimationSet? AnimatorController { get; set; }
    public WeaponClass WeaponClass { get; set; } = WeaponClass.AssaultRifle;
}

/// <summary>Returns weapon records by the names of the weapon models.</summary>
public interface IWeaponStorage : IStatic
{
    /// <summary>Returns the record of the weapon model with this name; null if there is none.</summary>
    IWeaponData? GetSettings(string name);
}
