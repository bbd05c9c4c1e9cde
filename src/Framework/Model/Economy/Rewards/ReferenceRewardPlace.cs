namespace Vrex;

/// <summary>Reward for one place in a competition, or for a range of places.</summary>
public class ReferenceRewardPlace : ReferenceRewardUniversal
{
    /// <summary>First place that gets the reward.</summary>
    [Saved] public long place;

    /// <summary>Ad to watch for getting the reward once more.</summary>
    [Saved] public ReferencePriceAds priceAds = new();

    /// <summary>Last place that gets the reward; 0 if only one place gets it.</summary>
    [Saved] public long maxPlace;

    public ReferenceRewardPlace() { }

    public ReferenceRewardPlace(Dictionary<string, object?>? dictionary) : base(dictionary) { }
}

/// <summary>Rewards of one competition by place.</summary>
public class ReferenceRewardsPlace : ReferenceLevels<ReferenceRewardPlace>
{
    public IReadOnlyDictionary<long, ReferenceRewardPlace> ItemsByPlace => ItemsByLevel;

    /// <summary>Returns the reward for a place, or null. An entry for exactly this place has priority over a range.</summary>
    public ReferenceRewardPlace? GetByPlace(long place) =>
        ItemsByPlace.GetValueOrDefault(place) ?? items.Find(reward => reward.place <= place && place <= reward.maxPlace);

    protected override long LevelOf(ReferenceRewardPlace item) => item.place;
}

/// <summary>Record with the rewards of one competition.</summary>
public class ReferenceRewardPlaceContainer : ReferenceBase
{
    public ReferenceRewardsPlace rewards = new();

    public ReferenceRewardPlaceContainer() => type = ReferenceType.RewardsPlace;
}

/// <summary>Rewards of all competitions.</summary>
public class ReferenceRewardsPlaceContainer : ReferenceList<ReferenceRewardPlaceContainer>;
