using System.Globalization;

namespace Vrex;

/// <summary>An upgrade that the player buys grade by grade and keeps.</summary>
public class ReferencePermanentBonus : ReferenceBonus, ILoadListener
{
    [Saved] public BonusPlace place = BonusPlace.Shop;
    [Saved] public ReferenceBonusGrades grades = new();

    public ReferencePermanentBonus() => type = ReferenceType.PermatentBonuses;

    /// <summary>Grades are numbered by their level. Those without texts of their own share those of the bonus.</summary>
    public void OnLoaded()
    {
        foreach (var grade in grades.items)
        {
            if (grade.id == "") grade.id = string.Create(CultureInfo.InvariantCulture, $"{id}.{grade.level}");
            grade.OnLoaded();
            if (grade.name == "") grade.name = id + ".name";
            if (grade.description == "") grade.description = id + ".description";
        }
    }
}

/// <summary>All upgrades that the player can buy and keep.</summary>
public class ReferencePermanentBonuses : ReferenceList<ReferencePermanentBonus>;

/// <summary>The shop section that offers a bonus or a product.</summary>
public enum BonusPlace { None = 0, Shop = 1, Boosts = 2, InApp = 3, Sale = 4 }
