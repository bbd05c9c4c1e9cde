namespace Vrex;

/// <summary>Price with a separate amount for each step, such as each unit bought. After the last amount it stays the same.</summary>
public class ReferencePriceTable : ReferencePriceDependence
{
    /// <summary>Amount for each step, from 0 on.</summary>
    public long[] amounts = [];

    public ReferencePriceTable() { }

    public ReferencePriceTable(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override double GetAmount(IPayer payer, long count) =>
        amounts.Length == 0 ? 0 : amounts[Math.Clamp(GetDependence(payer), 0, amounts.Length - 1)];
}
