namespace Vrex;

/// <summary>Everything that the player has in the hopping game.</summary>
public class ProfileHero : ProfileBase
{
    /// <summary>For a configuration that has seasons.</summary>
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
