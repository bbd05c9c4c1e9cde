namespace Vrex;

/// <summary>The reward for a place, or for all from one to another.</summary>
public class ReferenceRewardPlace : ReferenceRewardUniversal
{
    [Saved] public long place;

    /// <summary>The ad that gives the reward again.</summary>
    [Saved] public ReferencePriceAds priceAds = new();

    /// <summary>The last place that gets it too.</summary>
    [Saved] public long maxPlace;

    public ReferenceRewardPlace() { }

    public ReferenceRewardPlace(Dictionary<string, object?>? dictionary) : base(dictionary) { }
}

/// <summary>The rewards of a competition, by place.</summary>
public class ReferenceRewardsPlace : ReferenceLevels<ReferenceRewardPlace>
{
    public IReadOnlyDictionary<long, ReferenceRewardPlace> ItemsByPlace => ItemsByLevel;

    /// <summary>An entry for this very place counts more than a range that holds it.</summary>
    public ReferenceRewardPlace? GetByPlace(long place) =>
        ItemsByPlace.GetValueOrDefault(place) ?? items.Find(reward => reward.place <= place && place <= reward.maxPlace);

    protected override long LevelOf(ReferenceRewardPlace item) => item.place;
}

/// <summary>The rewards of one competition.</summary>
public class ReferenceRewardPlaceContainer : ReferenceBase
{
    public ReferenceRewardsPlace rewards = new();

    public ReferenceRewardPlaceContainer() => type = ReferenceType.RewardsPlace;
}

/// <summary>The rewards of all competitions.</summary>
public class ReferenceRewardsPlaceContainer : ReferenceList<ReferenceRewardPlaceContainer>;
