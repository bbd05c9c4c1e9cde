namespace Vrex;

/// <summary>All saved data of the player in the hopping game.</summary>
public class ProfileHero : ProfileBase
{
    /// <summary>Whether seasons are saved. Set this if the configuration has seasons.</summary>
    public bool keepsSeasons;

    readonly DataUnitsHero units = new();
    readonly DataLootBoxes roulettes = new();
    readonly DataTowersHero towers = new();
    readonly DataRewardsCounter counterRewards = new();
    readonly DataStagesHero stages = new();
    readonly DataSeasons seasons = new();

    protected override Dictionary<string, DataCollection> GetCollections()
    {
        Dictionary<string, DataCollection> collections = new(base.GetCollections())
        {
            ["units"] = units,
            ["roulettes"] = roulettes,
            ["towers"] = towers,
            ["counterRewards"] = counterRewards,
            ["stages"] = stages,
        };
        if (keepsSeasons) collections["seasons"] = seasons;
        return collections;
    }
}
