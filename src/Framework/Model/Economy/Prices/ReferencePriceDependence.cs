namespace Vrex;

/// <summary>Price that depends on something the player has, such as the number of units bought.</summary>
public class ReferencePriceDependence : ReferencePriceResource
{
    /// <summary>Type of the record on whose data the price depends.</summary>
    [Saved] public ReferenceType dependenceReferenceType = ReferenceType.Units;

    /// <summary>Id of the record on whose data the price depends.</summary>
    [Saved] public string dependenceReferenceId = "units.ship001";

    public ReferencePriceDependence() { }

    public ReferencePriceDependence(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Returns the number on which the price depends.</summary>
    protected long GetDependence(IPayer payer) => payer.GetDependence(dependenceReferenceType, dependenceReferenceId);
}
