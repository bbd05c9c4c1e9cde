namespace Vrex;

/// <summary>Saved progress of a player in the merge game: ships, berths, boosts, quests and so on.</summary>
public class ProfileMergeGames : ProfileBase
{
    readonly DataTimeBonuses timeBonuses = new();
    readonly DataUnitsMerge units = new();
    readonly DataSlots slots = new();
    readonly DataPermanentBonuses permanentBonuses = new();
    readonly DataRandomBonuses randomBonuses = new();
    readonly DataActions actions = new();
    readonly DataTimeWarps timeWarps = new();
    readonly DataLootBoxes roulettes = new();
    readonly DataTops tops = new();
    readonly DataQuests quests = new();
    readonly DataTutorials tutorials = new();
    readonly DataFeaturesMerge features = new();

    protected override Dictionary<string, DataCollection> GetCollections() => new(base.GetCollections())
    {
        ["timeBonuses"] = timeBonuses,
        ["units"] = units,
        ["slots"] = slots,
        ["permanentBonuses"] = permanentBonuses,
        ["randomBonuses"] = randomBonuses,
        ["actions"] = actions,
        ["timeWarps"] = timeWarps,
        ["roulettes"] = roulettes,
        ["tops"] = tops,
        ["quests"] = quests,
        ["tutorials"] = tutorials,
        ["features"] = features,
    };

    protected override void Loaded()
    {
        ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold")?.OnMultiplied = slots.MultiplyOfflineEarned;
        timeBonuses.OnStarting += slots.Earn;
        base.Loaded();
        SaveEachChangeOf(slots);
    }
}
