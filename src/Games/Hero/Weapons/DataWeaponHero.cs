namespace Vrex;

/// <summary>State of one of a hero's weapons. Its grade lasts for one run and is not saved.</summary>
public class DataWeaponHero : DataSelectableObject
{
    const long NotFound = -1;

    public DataWeaponHero(string id, IReference reference) : base(id, reference) { }

    public DataWeaponHero(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceWeaponHero Reference => (ReferenceWeaponHero)base.Reference!;

    /// <summary>Grade of the weapon, from 0. -1 if it hasn't been found in this run.</summary>
    public long Grade { get; set; }

    /// <summary>Whether the weapon has been found in this run.</summary>
    public bool Available => Grade > NotFound;

    /// <summary>Settings for the current grade.</summary>
    public Settings Settings => Reference.GetSettings(Grade);

    /// <summary>Marks the weapon as not found. Notifies nobody, because the collection does so once for all weapons.</summary>
    public override void Reset()
    {
        Grade = NotFound;
        IsCurrent = false;
    }

    public void IncrementGrade(long delta)
    {
        Grade += delta;
        Send();
    }
}

/// <summary>The weapons of one hero. At most one is in his hand.</summary>
public class DataWeaponsHero : DataSelectableObjects
{
    public override ReferenceType ReferenceType => ReferenceType.Weapons;

    public IEnumerable<DataWeaponHero> All => Items.OfType<DataWeaponHero>();

    public new DataWeaponHero? Current
    {
        get => (DataWeaponHero?)base.Current;
        set => base.Current = value;
    }

    /// <summary>A random weapon of this hero, found or not.</summary>
    public new DataWeaponHero? Random => (DataWeaponHero?)base.Random;

    public void Reset()
    {
        foreach (var weapon in Items) weapon.Reset();
        Send();
    }

    /// <summary>Returns a random weapon of a tier, or of all tiers if there is none. So chests can contain each weapon of a hero.</summary>
    public DataWeaponHero? GetByTier(long tier) => All.Where(weapon => weapon.Reference.tier == tier).RandomElement() ?? Random;

    public DataWeaponHero? GetWeapon(string weaponId) => Dictionary.GetValueOrDefault(weaponId) as DataWeaponHero;

    /// <summary>Changes a weapon's grade and puts the weapon in the hero's hand. Does nothing if this hero can't have it.</summary>
    public void IncrementGrade(string weaponId, long delta)
    {
        if (GetWeapon(weaponId) is not { } weapon) return;
        weapon.IncrementGrade(delta);
        Current = weapon;
    }

    public void SetCurrent(string weaponId) => Current = GetWeapon(weaponId);

    public override Data Create(IReference record) => new DataWeaponHero(FreeId, record);

    public override Data Create(Dictionary<string, object?> dictionary) => new DataWeaponHero(dictionary);

    /// <summary>Does nothing. A hero has only the weapons from his own configuration, not all that exist.</summary>
    public override void Init() { }
}
