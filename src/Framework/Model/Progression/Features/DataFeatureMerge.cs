namespace Vrex;

/// <summary>A feature that opens with the merge units that the player has had.</summary>
public class DataFeatureMerge : DataFeature
{
    public DataFeatureMerge(string id, IReference reference) : base(id, reference) { }

    public DataFeatureMerge(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceFeatureMerge? Reference => base.Reference as ReferenceFeatureMerge;

    public override void Subscribe()
    {
        if (Reference?.requirement.DataUnit is not { } unit) return;
        unit.OnChangedItem -= OnChangedUnit;
        unit.OnChangedItem += OnChangedUnit;
    }

    public override bool Opened(IPayer payer) => Reference?.requirement.Check(payer) == true;

    /// <summary>Whoever waits for the opening looks again.</summary>
    void OnChangedUnit()
    {
        if (!Show) Send();
    }
}
