using System.Globalization;

namespace Vrex;

/// <summary>Fixed price in a resource.</summary>
public class ReferencePriceResource : ReferencePrice
{
    public ReferencePriceResource() { }

    public ReferencePriceResource(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string PriceType => "price.resource";

    public override bool Check(IPayer payer, long count) => Find(payer)?.CheckPay(this, payer, 1) ?? false;

    /// <summary>Returns the amount as text. A price in units also shows how many the player has, such as "2/3".</summary>
    public override string GetAmountString(IPayer payer)
    {
        if (resourceType != ReferenceType.Units) return base.GetAmountString(payer);
        var wanted = GetAmount(payer, 1).ToString(CultureInfo.InvariantCulture);
        return Find(payer) is DataUnitMerge unit ? $"{unit.Amount}/{wanted}" : wanted;
    }

    /// <summary>Returns an independent copy of what is saved. The texts, the colour and the rounding have their defaults.</summary>
    public ReferencePriceResource Clone() => new(Serialize());
}
