namespace Vrex;

/// <summary>Knows the records of the weapons. Each is sought when it is first asked for.</summary>
public class WeaponStorage : StaticBehaviour, IWeaponStorage
{
    /// <summary>Those to be written, and behind them those that were read. Questions are never answered from here.</summary>
    public List<WeaponSettings> weapons = [];

    /// <summary>Of two for one class the later one counts.</summary>
    public List<WeaponAnimatorController> controllers = [];

    /// <summary>Writes the listed records into the data folder.</summary>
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

    /// <summary>From the object store.</summary>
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

/// <summary>How those move who hold a weapon of one class.</summary>
public class WeaponAnimatorController
{
    public string name = "";
    public AnimationSet? AnimatorController { get; set; }
    public WeaponClass WeaponClass { get; set; } = WeaponClass.AssaultRifle;
}

/// <summary>Hands out the records of weapons by the names of their models.</summary>
public interface IWeaponStorage : IStatic
{
    IWeaponData? GetSettings(string name);
}
