namespace Vrex;

/// <summary>Record of one weapon model, read from "json/weapons/".</summary>
public class WeaponSettings : IWeaponData
{
    /// <summary>Name of the weapon's object, and of the record's file.</summary>
    public string Name { get; set; } = "";
    public int Id { get; set; } = -1;
    public AnimationSet? AnimatorController { get; set; }
    public WeaponClass weaponClass = WeaponClass.AssaultRifle;
    public Settings? Settings { get; set; }

    /// <summary>Name of the weapon's icon in the asset bundle.</summary>
    public string icon = "";

    public WeaponSettings() { }

    public WeaponSettings(string name) => Name = name;

    public Picture? IconSprite =>
        field ??= ActionServices.AssetBundlesLoader?.Get<Picture>(AssetBundleType.WeaponsTextures, icon);

    /// <summary>Reads id, class and settings from the dictionary form.</summary>
    public void Load(Dictionary<string, object?> dictionary)
    {
        Log.Info($"Try load '{Name}' from dictionary: '{dictionary.Count}'");
        Id = (int)dictionary.Extract<long>("id");
        weaponClass = dictionary.Extract<WeaponClass>("weaponClass");
        Settings = new(dictionary.Extract<List<object?>>("settings") ?? []);
    }
}

/// <summary>Record of a weapon type. All weapons of that type share one record.</summary>
public interface IWeaponData
{
    int Id { get; }
    string Name { get; }

    /// <summary>Animations of a character who holds the weapon.</summary>
    AnimationSet? AnimatorController { get; }
    Settings? Settings { get; }

    /// <summary>Icon of the weapon; null if there is none.</summary>
    Picture? IconSprite { get; }
}
