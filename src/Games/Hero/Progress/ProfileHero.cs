namespace Vrex;

/// <summary>Everything that the player has in the hopping game.</summary>
public class ProfileHero : ProfileBase
{
    readonly DataUnitsHero units = new();
    readonly DataLootBoxes roulettes = new();
    readonly DataTowersHero towers = new();
    readonly DataRewardsCounter counterRewards = new();
    readonly DataStagesHero stages = new();

    protected override Dictionary<string, DataCollection> GetCollections() => new(base.GetCollections())
    {
        ["units"] = units,
        ["roulettes"] = roulettes,
        ["towers"] = towers,
        ["counterRewards"] = counterRewards,
        ["stages"] = stages,
    };
}
