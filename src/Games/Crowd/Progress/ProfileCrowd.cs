namespace Vrex;

/// <summary>All saved data of the player in the crowd game.</summary>
public class ProfileCrowd : ProfileBase
{
    /// <summary>Store id of the starter offer, which adds followers to every match and removes ads.</summary>
    public const string OfferId = "quorvel.tarnwick.offers.starter";
    public const string RemoveAdsId = "quorvel.brindlemoor.purchases.adsremove";

    readonly DataUnitsCrowd units = new();
    readonly DataQuests quests = new();
    readonly DataRewardsCounter rewardsCounter = new();
    readonly DataTops tops = new();
    readonly DataEffectsCrowd effects = new();
    readonly DataGameEvents events = new();
    readonly DataFeaturesLong features = new();
    readonly DataABTests tests = new();

    protected override Dictionary<string, DataCollection> GetCollections() => new(base.GetCollections())
    {
        ["units"] = units,
        ["quests"] = quests,
        ["rewardsCounter"] = rewardsCounter,
        ["tops"] = tops,
        ["effects"] = effects,
        ["events"] = events,
        ["features"] = features,
        ["tests"] = tests,
    };

    /// <summary>Creates a player id at the first start, because no server assigns one.</summary>
    protected override void Loaded()
    {
        DrawPlayerId();
        base.Loaded();
    }
}
