namespace Vrex;

/// <summary>Price that grows by a constant factor with each purchase. Several purchases at once cost as much as one by one.</summary>
public class ReferencePriceGeometryProgression : ReferencePriceDependence
{
    /// <summary>Up to this number, purchases are added one by one. The formula for larger numbers can round the other way.</summary>
    const int Few = 100;

    /// <summary>Factor by which the price grows with each purchase.</summary>
    [Saved] public double q;

    public ReferencePriceGeometryProgression() { }

    public ReferencePriceGeometryProgression(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string PriceType => "price.resource.geometryProgression";

    public override double GetAmount(IPayer payer, long count)
    {
        var first = base.GetAmount(payer, 1);
        var bought = GetDependence(payer);
        var sum = 0.0;
        if (count > Few) sum = first * Math.Pow(q, bought) * (q == 1 ? count : (Math.Pow(q, count) - 1) / (q - 1));
        else for (var i = 0; i < count; i++) sum += first * Math.Pow(q, bought + i);
        return ExtensionMethods.Round(sum, round);
    }

    public override bool Check(IPayer payer, long count) => Find(payer)?.CheckPay(this, payer, count) ?? false;

    public override long GetMaximumCount(IPayer payer) => Find(payer)?.GetMaximumCount(this, payer) ?? 0;
}
