namespace Vrex;

/// <summary>The reward for a place, or for all from one to another.</summary>
public class ReferenceRewardPlace : ReferenceRewardUniversal
{
    public long place;

    /// <summary>The last place that gets it too.</summary>
    public long maxPlace;

    /// <summary>The ad that gives the reward again.</summary>
    public ReferencePriceAds priceAds = new();

    public ReferenceRewardPlace() { }

    public ReferenceRewardPlace(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["place"] = place,
        ["priceAds"] = priceAds.Serialize(),
        ["maxPlace"] = maxPlace,
    };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        place = dictionary.Extract<long>("place");
        priceAds = new(dictionary.Extract<Dictionary<string, object?>>("priceAds"));
        maxPlace = dictionary.Extract<long>("maxPlace");
    }
}
