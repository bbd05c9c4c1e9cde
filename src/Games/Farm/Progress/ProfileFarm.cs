namespace Vrex.FARM;

/// <summary>Everything that the player has on the farm.</summary>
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
    /// The order matters twice: the farm reads the plots to choose the first page, and at a new season the plots must hear
    /// of it, and be empty, before the bonuses list their offers and the farm counts them.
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

    /// <summary>Whoever hears that the profile is there finds the income with all its bonuses.</summary>
    protected override void Loaded()
    {
        plants.ProfileLoaded();
        foreach (var plot in slots.Plots) plot.ProfileLoaded();
        silos.ProfileLoaded();
        base.Loaded();
    }
}
