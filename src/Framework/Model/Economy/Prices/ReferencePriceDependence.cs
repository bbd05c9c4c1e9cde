namespace Vrex;

/// <summary>A price that changes with something the player has, for instance with how often a unit was bought.</summary>
public class ReferencePriceDependence : ReferencePriceResource
{
    public ReferenceType dependenceReferenceType = ReferenceType.Units;
    public string dependenceReferenceId = "units.ship001";

    public ReferencePriceDependence() { }

    public ReferencePriceDependence(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    protected long GetDependence(IPayer payer) => payer.GetDependence(dependenceReferenceType, dependenceReferenceId);

    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["dependenceReferenceType"] = (long)dependenceReferenceType,
        ["dependenceReferenceId"] = dependenceReferenceId,
    };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        dependenceReferenceType = (ReferenceType)dictionary.Extract<long>("dependenceReferenceType");
        dependenceReferenceId = dictionary.Extract<string>("dependenceReferenceId") ?? "";
    }
}
