using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>Sun, rain and rainbow together. Each ends at its hour also while nobody looks, and what grew by then keeps the worth that it gave.</summary>
public sealed class Weather(IEnumerable<Data> kinds)
{
    readonly DataTimeBonus[] kinds = [.. kinds.Cast<DataTimeBonus>()];

    /// <summary>What it makes of all gold now.</summary>
    public double IncomeFactor => FactorAt(CurrentTime());

    /// <summary>What a stretch of time was worth, compared with one of that length now. Whatever weather it had, it had from its beginning.</summary>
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
