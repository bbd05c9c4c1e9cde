using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>
/// Combined effect of sun, rain and rainbow on the income. Each ends at its time even if the game is closed. Gold earned before keeps its
/// value.
/// </summary>
/// <param name="kinds">The bonuses of all types of weather.</param>
public sealed class Weather(DataTimeBonuses kinds)
{
    /// <summary>Current factor on all gold.</summary>
    public double IncomeFactor => FactorAt(CurrentTime());

    /// <summary>
    /// Returns the income of a past time span, relative to the same time with the current weather. Assumes that each weather had already
    /// started when the time span began.
    /// </summary>
    public double RelativeIncome(double from, double to) => kinds.EarnedBetween(from, to, FactorAt) / (to - from) / IncomeFactor;

    double FactorAt(double time)
    {
        var factor = 1.0;
        foreach (var kind in kinds.Items) factor *= 1 + (double)kind.GetBonusAt(time, SettingName.Earning);
        return factor;
    }
}
