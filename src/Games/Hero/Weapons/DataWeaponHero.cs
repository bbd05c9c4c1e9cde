namespace Vrex;

/// <summary>One of a hero's weapons. Its grade lasts for one run, and is not saved.</summary>
public class DataWeaponHero : DataSelectableObject
{
    const long NotFound = -1;

    public DataWeaponHero(string id, IReference reference) : base(id, reference) { }

    public DataWeaponHero(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceWeaponHero Reference => (ReferenceWeaponHero)base.Reference!;

    /// <summary>0 is the first.</summary>
    public long Grade { get; set; }

    public bool Available => Grade > NotFound;

    /// <summary>Those of its present grade.</summary>
    public Settings Settings => Reference.GetSettings(Grade);

    /// <summary>Tells nobody: the list does, once for all.</summary>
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

/// <summary>The weapons of one hero, of which one may be in his paw.</summary>
public class DataWeaponsHero : DataSelectableObjects
{
    public override ReferenceType ReferenceType => ReferenceType.Weapons;

    public IEnumerable<DataWeaponHero> All => Items.OfType<DataWeaponHero>();

    public new DataWeaponHero? Current
    {
        get => (DataWeaponHero?)base.Current;
        set => base.Current = value;
    }

    public new DataWeaponHero? Random => (DataWeaponHero?)base.Random;

    public void Reset()
    {
        foreach (var weapon in Items) weapon.Reset();
        Send();
    }

    /// <summary>The first of that tier; any other if he has none of it.</summary>
    public DataWeaponHero? GetByTier(long tier) => All.FirstOrDefault(weapon => weapon.Reference.tier == tier) ?? Random;

    public DataWeaponHero? GetWeapon(string weaponId) => Dictionary.GetValueOrDefault(weaponId) as DataWeaponHero;

    /// <summary>The weapon also becomes the chosen one. One that this hero does not carry is passed over.</summary>
    public void IncrementGrade(string weaponId, long delta)
    {
        if (GetWeapon(weaponId) is not { } weapon) return;
        weapon.IncrementGrade(delta);
        Current = weapon;
    }

    public void SetCurrent(string weaponId) => Current = GetWeapon(weaponId);

    public override Data Create(IReference record) => new DataWeaponHero(FreeId, record);

    public override Data Create(Dictionary<string, object?> dictionary) => new DataWeaponHero(dictionary);

    /// <summary>A hero has the weapons that his record names, not all that there are.</summary>
    public override void Init() { }
}
