using Vrex;

namespace Framework.Tests.Model.Progression.Small;

/// <summary>What the player has in the small game.</summary>
public sealed class SmallProfile : ProfileBase
{
    readonly DataCollection[] more =
    [
        new DataUnitsMerge(), new DataSlots(), new DataPermanentBonuses(), new DataTimeBonuses(), new DataLootBoxes(),
        new DataRewardsCounter(), new DataTops(), new DataQuests(), new DataTutorials(), new DataFeaturesMerge(),
    ];

    protected override Dictionary<string, DataCollection> GetCollections()
    {
        var collections = base.GetCollections();
        foreach (var collection in more) collections[$"{collection.ReferenceType}"] = collection;
        return collections;
    }
}
