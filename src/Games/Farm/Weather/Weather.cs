using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>
/// Combined effect of sun, rain and rainbow on the income. Each ends at its time even if the game is closed. Gold earned before keeps its
/// value.
/// </summary>
/// <param name="kinds">The bonuses of all types of weather.</param>
public sealed class Weather(IEnumerable<Data> kinds)
{
    readonly DataTimeBonus[] kinds = [.. kinds.Cast<DataTimeBonus>()];

    /// <summary>Current factor on all gold.</summary>
    public double IncomeFactor => FactorAt(CurrentTime());

    /// <summary>
    /// Returns the income of a past time span, relative to the same time with the current weather. Assumes that each weather had already
    /// started when the time span began.
    /// </summary>
    public double RelativeIncome(double from, double to)
    {
        var start = from;
        var sum = 0.0;
        while (from < to)
        {
            var until = to;
            foreach (var kind in kinds)
                if (kind.EndTS > from) until = Math.Min(until, kind.EndTS);
            sum += (until - from) * FactorAt(from);
            from = until;
        }
        return sum / (to - start) / IncomeFactor;
    }

    double FactorAt(double time)
    {
        var factor = 1.0;
        foreach (var kind in kinds)
            if (time < kind.EndTS) factor *= 1 + (double)(kind.Reference?.settings.ValueOf(SettingName.Earning) ?? 0);
        return factor;
    }
}
