namespace Vrex;

/// <summary>A price that changes with something the player has, for instance with how often a unit was bought.</summary>
public class ReferencePriceDependence : ReferencePriceResource
{
    [Saved] public ReferenceType dependenceReferenceType = ReferenceType.Units;
    [Saved] public string dependenceReferenceId = "units.ship001";

    public ReferencePriceDependence() { }

    public ReferencePriceDependence(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    protected long GetDependence(IPayer payer) => payer.GetDependence(dependenceReferenceType, dependenceReferenceId);
}
