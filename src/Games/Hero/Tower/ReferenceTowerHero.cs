namespace Vrex;

/// <summary>The tower in the menu, which stars build.</summary>
public class ReferenceTowerHero : Reference
{
    /// <summary>In the order of building. The order of each is its place, from 0.</summary>
    [Saved] public ReferenceTowerGradesHero grades = new();

    public ReferenceTowerHero() => type = ReferenceType.Towers;
}

public class ReferenceTowersHero : ReferenceList<ReferenceTowerHero>;

/// <summary>One storey. Once built, it gives a grade of its weapon at the start of every run.</summary>
public class ReferenceTowerGradeHero : Reference
{
    [Saved] public ReferencePriceResource price = new();
    public ReferenceGetter weaponGetter = new(ReferenceType.Weapons, "weapon.axe");

    public ReferenceWeaponHero? Weapon => weaponGetter.GetRef<ReferenceWeaponHero>();
}

public class ReferenceTowerGradesHero : ReferenceList<ReferenceTowerGradeHero>;
