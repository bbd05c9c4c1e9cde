namespace Vrex;

/// <summary>The tower in the menu, which stars build.</summary>
public class ReferenceTowerHero : Reference
{
    /// <summary>In the order of building. The order of each is its place, from 0.</summary>
    public ReferenceTowerGradesHero grades = new();

    public ReferenceTowerHero() => type = ReferenceType.Towers;

    public ReferenceTowerGradesHero Grades => grades;

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["grades"] = grades.Serialize() };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        grades.Deserealize(dictionary.Extract<Dictionary<string, object?>>("grades"));
    }
}

public class ReferenceTowersHero : ReferenceList<ReferenceTowerHero>;

/// <summary>One storey. Once built, it gives a grade of its weapon at the start of every run.</summary>
public class ReferenceTowerGradeHero : Reference
{
    public ReferencePriceResource price = new();
    public ReferenceGetter weaponGetter = new(ReferenceType.Weapons, "weapon.axe");

    public ReferencePriceResource Price => price;
    public ReferenceWeaponHero? Weapon => weaponGetter.GetRef<ReferenceWeaponHero>();

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["price"] = price.Serialize() };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        price = new(dictionary.Extract<Dictionary<string, object?>>("price"));
    }
}

public class ReferenceTowerGradesHero : ReferenceList<ReferenceTowerGradeHero>;
