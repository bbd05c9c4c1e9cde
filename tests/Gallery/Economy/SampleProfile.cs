using Vrex;

namespace Gallery;

/// <summary>Player's data for the sample shop.</summary>
public sealed class SampleProfile : ProfileBase
{
    readonly DataCollection[] more =
    [
        new DataUnitsMerge(), new DataSlots(), new DataPermanentBonuses(), new DataTimeBonuses(), new DataRandomBonuses(),
        new DataTimeWarps(), new DataLootBoxes(), new DataRewardsCounter(), new DataTops(), new DataQuests(), new DataTutorials(), new DataFeaturesMerge(),
    ];

    protected override Dictionary<string, DataCollection> GetCollections()
    {
        var collections = base.GetCollections();
        foreach (var collection in more) collections[$"{collection.ReferenceType}"] = collection;
        return collections;
    }
}
