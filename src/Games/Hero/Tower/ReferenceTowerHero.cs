namespace Vrex;

/// <summary>Configuration of the tower in the menu, which is paid for with stars.</summary>
public class ReferenceTowerHero : Reference
{
    /// <summary>The storeys from the ground up. The order of each must be its index, from 0.</summary>
    [Saved] public ReferenceTowerGradesHero grades = new();

    public ReferenceTowerHero() => type = ReferenceType.Towers;
}

public class ReferenceTowersHero : ReferenceList<ReferenceTowerHero>;

/// <summary>Configuration of a storey. Once built, it gives one grade of its weapon at the start of every run.</summary>
public class ReferenceTowerGradeHero : Reference
{
    [Saved] public ReferencePriceResource price = new();
    public ReferenceGetter weaponGetter = new(ReferenceType.Weapons, "weapon.axe");

    public ReferenceWeaponHero? Weapon => weaponGetter.GetRef<ReferenceWeaponHero>();
}

public class ReferenceTowerGradesHero : ReferenceList<ReferenceTowerGradeHero>;
