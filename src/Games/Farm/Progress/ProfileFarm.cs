namespace Vrex.FARM;

/// <summary>Saved progress of a player on the farm.</summary>
public class ProfileFarm : ProfileBase
{
    readonly DataPlants plants = new();
    readonly DataSlotsFarm slots = new();
    readonly DataTimeBonuses timeBonuses = new();
    readonly DataActions actions = new();
    readonly DataTimeWarpsFarm timeWarps = new();
    readonly DataBonusesFarm bonuses = new();
    readonly DataLootBoxesFarm lootBoxes = new();
    readonly DataSilos silos = new();
    readonly DataFarm farm = new();
    readonly DataRewardsCounter daily = new();
    readonly DataTutorials tutorials = new();
    readonly DataQuestsFarm quests = new();

    /// <summary>
    /// Returns all data collections. Their order matters. The farm needs the plots to choose the first page. In a new season, the plots
    /// must be cleared before bonuses and farm react.
    /// </summary>
    protected override Dictionary<string, DataCollection> GetCollections() => new(base.GetCollections())
    {
        ["plants"] = plants,
        ["slots"] = slots,
        ["timeBonuses"] = timeBonuses,
        ["actions"] = actions,
        ["timeWarps"] = timeWarps,
        ["bonuses"] = bonuses,
        ["lootBoxes"] = lootBoxes,
        ["silos"] = silos,
        ["farm"] = farm,
        ["daily"] = daily,
        ["tutorials"] = tutorials,
        ["quests"] = quests,
    };

    /// <summary>Applies all bonuses to the income before anyone is told that the profile is loaded.</summary>
    protected override void Loaded()
    {
        plants.ProfileLoaded();
        foreach (var plot in slots.Plots) plot.ProfileLoaded();
        silos.ProfileLoaded();
        base.Loaded();
    }
}
