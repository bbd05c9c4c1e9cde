namespace Vrex;

/// <summary>A kind of weapon, with its grades.</summary>
public class ReferenceWeaponHero : ReferenceSelectableObject
{
    /// <summary>The template of what it throws, if it throws anything.</summary>
    public string projectile = "";

    public SoundEventBase? soundEvent;

    /// <summary>Its picture in the hero's paw.</summary>
    [PicturePath] public string battleSprite = "UI/Icons/Weapons/Axe";

    /// <summary>The lowest first.</summary>
    public ReferenceWeaponGradesHero grades = new();

    [Saved] public WeaponHeroType WeaponType { get; set; } = WeaponHeroType.None;

    /// <summary>Chests name the tiers that they hand out.</summary>
    [Saved] public long tier;

    public ReferenceWeaponHero() => type = ReferenceType.Weapons;

    /// <summary>Below the first it is the first, beyond the last the last.</summary>
    public ReferenceWeaponGradeHero GetGrade(long grade) => grades.items[Place(grade)];

    public Settings GetSettings(long grade) => GetGrade(grade).settings;

    /// <summary>One of its pictures as it looks at that grade: those of higher grades end in "_2" and so on.</summary>
    public Picture? LoadPicture(string path, long grade) =>
        (Place(grade) > 0 ? Resources.Load<Picture>($"{path}_{Place(grade) + 1}") : null) ?? Resources.Load<Picture>(path);

    int Place(long grade) => (int)Math.Max(0, Math.Min(grade, grades.items.Count - 1));
}

/// <summary>All weapons.</summary>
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
