using System.Globalization;

namespace Vrex;

/// <summary>Permanent bonus that the player buys grade by grade.</summary>
public class ReferencePermanentBonus : ReferenceBonus, ILoadListener
{
    /// <summary>Section of the shop that offers the bonus.</summary>
    [Saved] public BonusPlace place = BonusPlace.Shop;
    [Saved] public ReferenceBonusGrades grades = new();

    public ReferencePermanentBonus() => type = ReferenceType.PermatentBonuses;

    /// <summary>Completes the grades. Those without an id, a name or a description get one from the bonus.</summary>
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

/// <summary>All permanent bonuses of a game.</summary>
public class ReferencePermanentBonuses : ReferenceList<ReferencePermanentBonus>;

/// <summary>Section of the shop that offers a bonus or a product.</summary>
public enum BonusPlace { None = 0, Shop = 1, Boosts = 2, InApp = 3, Sale = 4 }
