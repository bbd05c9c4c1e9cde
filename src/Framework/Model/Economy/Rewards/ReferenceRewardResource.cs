namespace Vrex;

/// <summary>Reward that adds an amount of a resource.</summary>
public class ReferenceRewardResource : ReferencePrice
{
    public ReferenceRewardResource() { }

    public ReferenceRewardResource(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string PriceType => "reward.resource";

    /// <summary>Adds the amount once, whatever the count.</summary>
    public override void Do(IPayer payer, Action<bool>? callback, long count)
    {
        if (ResourceId == "") return;
        if (payer.GetDatas<DataResources>(resourceType) is not { } resources) Log.Error($"Data Resources is NULL: {resourceType}", this);
        else if (resources.GetItem<DataResource>(ResourceId) is not { } resource) Log.Error($"Data Resources is NULL: {resourceType}=>{ResourceId}", this);
        else resource.Increment(GetAmount(payer, 1));
    }

    /// <summary>Returns an independent copy of what is saved. The texts, the colour and the rounding have their defaults.</summary>
    public ReferenceRewardResource Clone() => new(Serialize());
}
