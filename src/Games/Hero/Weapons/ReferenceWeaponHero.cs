namespace Vrex;

/// <summary>Configuration of a weapon and its grades.</summary>
public class ReferenceWeaponHero : ReferenceSelectableObject
{
    /// <summary>Path of the template for what the weapon throws, or empty.</summary>
    public string projectile = "";

    public SoundEventBase? soundEvent;

    /// <summary>Path of the picture in the hero's hand.</summary>
    [PicturePath] public string battleSprite = "UI/Icons/Weapons/Axe";

    /// <summary>The grades, lowest first.</summary>
    public ReferenceWeaponGradesHero grades = new();

    [Saved] public WeaponHeroType WeaponType { get; set; } = WeaponHeroType.None;

    /// <summary>Tier of the weapon. Chests use it to choose what they contain.</summary>
    [Saved] public long tier;

    public ReferenceWeaponHero() => type = ReferenceType.Weapons;

    /// <summary>Returns a grade by its index, limited to the existing ones.</summary>
    public ReferenceWeaponGradeHero GetGrade(long grade) => grades.items[Place(grade)];

    public Settings GetSettings(long grade) => GetGrade(grade).settings;

    /// <summary>Loads a picture of the weapon for a grade. Pictures for higher grades end in "_2", "_3" and so on; without one, the first is used.</summary>
    public Picture? LoadPicture(string path, long grade) =>
        (Place(grade) > 0 ? Resources.Load<Picture>($"{path}_{Place(grade) + 1}") : null) ?? Resources.Load<Picture>(path);

    int Place(long grade) => (int)Math.Max(0, Math.Min(grade, grades.items.Count - 1));
}

/// <summary>Configuration of all weapons.</summary>
public class ReferenceWeaponsHero : ReferenceList<ReferenceWeaponHero>
{
    public ReferenceWeaponHero? GetWeapon(WeaponHeroType weaponType) => items.FindLast(weapon => weapon.WeaponType == weaponType);

    public ReferenceWeaponHero? GetWeapon(string weaponId) => ItemsDict.GetValueOrDefault(weaponId) as ReferenceWeaponHero;
}

/// <summary>What a weapon can do at one of its grades.</summary>
public class ReferenceWeaponGradeHero : ReferenceSelectableObject
{
    [Saved] public Settings settings = new();

    public Clamper Duration => settings[SettingName.Duration];
    public Clamper Damage => settings[SettingName.Damage];
}

public class ReferenceWeaponGradesHero : ReferenceList<ReferenceWeaponGradeHero>;

public enum WeaponHeroType
{
    None = -1, Shield = 0, Bow = 1, Sword = 2, Axe = 3, Bomb = 4, Shakram = 5,
    Hammer = 6, Knives = 7, Mace = 8, MagicStick = 9, Spear = 10, ThrowingSpear = 11,
}
