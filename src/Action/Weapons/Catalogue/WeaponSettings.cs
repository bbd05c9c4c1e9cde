namespace Vrex;

/// <summary>The record of one weapon model, as it lies in "json/weapons/".</summary>
public class WeaponSettings : IWeaponData
{
    /// <summary>That of the weapon's object, and of this record's file.</summary>
    public string Name { get; set; } = "";
    public int Id { get; set; } = -1;
    public AnimationSet? AnimatorController { get; set; }
    public WeaponClass weaponClass = WeaponClass.AssaultRifle;
    public Settings? Settings { get; set; }

    /// <summary>Among the packaged pictures of weapons.</summary>
    public string icon = "";

    public WeaponSettings() { }

    public WeaponSettings(string name) => Name = name;

    public Picture? IconSprite =>
        field ??= ActionServices.AssetBundlesLoader?.Get<Picture>(AssetBundleType.WeaponsTextures, icon);

    public void Load(Dictionary<string, object?> dictionary)
    {
        Log.Info($"Try load '{Name}' from dictionary: '{dictionary.Count}'");
        Id = (int)dictionary.Extract<long>("id");
        weaponClass = dictionary.Extract<WeaponClass>("weaponClass");
        Settings = new(dictionary.Extract<List<object?>>("settings") ?? []);
    }
}

/// <summary>The record of a weapon. All who hold that weapon share it.</summary>
public interface IWeaponData
{
    int Id { get; }
    string Name { get; }

    /// <summary>The moves of whoever holds it.</summary>
    AnimationSet? AnimatorController { get; }
    Settings? Settings { get; }
    Picture? IconSprite { get; }
}
