namespace Vrex;

/// <summary>A price with a listed amount for each step of what it depends on. After the last one it stays.</summary>
public class ReferencePriceTable : ReferencePriceDependence
{
    public long[] amounts = [];

    public ReferencePriceTable() { }

    public ReferencePriceTable(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override double GetAmount(IPayer payer, long count) =>
        amounts.Length == 0 ? 0 : amounts[Math.Clamp(GetDependence(payer), 0, amounts.Length - 1)];
}
