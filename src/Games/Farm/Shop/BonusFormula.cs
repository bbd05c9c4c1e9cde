using static System.Math;
using static Vrex.SettingName;

namespace Vrex.FARM;

/// <summary>Calculates the grades of a bonus that has no end. Its table only holds the player's grade and those that the shop may show next.</summary>
/// <param name="Id">Id of the bonus.</param>
/// <param name="Currency">Id of the resource that pays for it.</param>
/// <param name="Table">Returns the first and last grade of the table for the player's grade.</param>
/// <param name="Price">Returns the price of a grade above 0.</param>
/// <param name="Gives">Returns the settings that a grade brings.</param>
sealed record BonusFormula(
    string Id, string Currency, Func<long, (long First, long Last)> Table, Func<long, double> Price, Func<long, (SettingName Name, double Value)[]> Gives)
{
    const string Gold = "resources.gold", Seeds = "resources.seeds", Gems = "resources.gems";

    /// <summary>Highest value of a setting. A bonus ends before it would exceed single precision.</summary>
    const double Highest = 1e38;

    /// <summary>
    /// Factors by which the steps of the bonus for seeds multiply the gold. They repeat every five steps. From step 2 on, a step
    /// costs ten times as much as the one before. No grade has the steps 5, 10, 15 and so on.
    /// </summary>
    static readonly int[] stepFactors = [3, 3, 4, 2, 5];

    /// <summary>Returns the formulas of all bonuses without an end.</summary>
    public static IEnumerable<BonusFormula> All(ReferenceBonusesFarm bonuses)
    {
        (long, long) Ahead(long grade) => (grade, grade + bonuses.shopItemsCount);

        yield return new("pBonus.profits", Gold, Ahead, p => 5e4 * Pow(10, 6 * p), p => [(Earning, Pow(2, p) - 1)]);
        yield return new("pBonus.seeds", Gold, _ => (0, 3), p => 5e13 * Pow(10, 6 * p), p => [(Weight, Max(2 * p - 1, 0)), (Count, Min(p, 2))]);
        foreach (var (plot, start) in bonuses.slotProfitsStartValue.Index())
            yield return new($"pBonus.slot.profits.{plot}", Gold, Ahead, p => p == 1 ? start : start * Pow(10, 3 * p + 4), p => [(Earning, Pow(3, p) - 1), (Count, 3)]);
        yield return new("pBonus.seeds.percent", Seeds, Ahead, p => p == 1 ? 100 : 1000 * Pow(10, 5 * p - 10), p => [(Weight, Pow(2, p)), (Count, Min(p, 2))]);
        yield return new("pBonus.seeds.profits", Seeds, grade => (grade, LastBefore(grade, step: grade + bonuses.shopItemsCount)),
            p => p == 1 ? 10 : Pow(10, StepOf(p) + 3), p => ProfitsOf(StepOf(p)));
        yield return new("pBonus.profits.permanent", Gems, grade => (grade, grade + 1), _ => 550,
            p => [(Earning, Max(3 * p - 1, 0)), (Count, p > 0 ? 3 : 1), (Mass, p == 1 ? 1 : 3 * p - 3)]);
    }

    /// <summary>Returns the table of grades for the player's current grade.</summary>
    public List<IReference> GradesAt(long grade)
    {
        var (first, last) = Table(grade);
        var grades = new List<IReference>();
        for (var level = first; level <= last && (level <= grade || Exists(level)); level++) grades.Add(Grade(level));
        return grades;
    }

    bool Exists(long level) => double.IsFinite(Price(level)) && Gives(level).All(setting => setting.Value < Highest);

    ReferenceBonusGrade Grade(long level)
    {
        var id = $"{Id}.grade.{level}";
        return new()
        {
            id = id,
            Order = 0,
            level = level,
            price = new() { id = id + ".price", ResourceId = Currency, amount = level == 0 ? 0 : Price(level), category = "shop_others" },
            settings = new() { List = [.. Gives(level).Select(setting => new Setting(setting.Name, new((float)setting.Value, (float)setting.Value, (float)setting.Value)))] },
        };
    }

    /// <summary>Returns the step of a grade. The grades 0, 1, 2 and so on have the steps -1, 0, 1, 2, 3, 4, 6, 7, 8, 9, 11.</summary>
    static long StepOf(long grade) => grade - 1 + (grade - 2) / (stepFactors.Length - 1);

    /// <summary>Returns the last grade whose step lies before the given one, but at least the next grade.</summary>
    static long LastBefore(long grade, long step)
    {
        var last = grade + 1;
        while (StepOf(last + 1) < step) last++;
        return last;
    }

    /// <summary>Returns what the bonus for seeds brings at a step.</summary>
    static (SettingName, double)[] ProfitsOf(long step)
    {
        if (step < 0) return [(Earning, 0), (Count, 0)];
        double factor = stepFactors[0];
        for (var i = 1; i <= step; i++)
            if (i % stepFactors.Length is > 0 and var place) factor *= stepFactors[place];
        return [(Earning, factor - 1), (Count, stepFactors[step % stepFactors.Length])];
    }
}
