namespace Vrex;

/// <summary>Everything that the player has in the crowd battle.</summary>
public class ProfileCrowd : ProfileBase
{
    /// <summary>The product that adds followers to every match, and ends the ads.</summary>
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

    /// <summary>No server hands out the id that the settings show, so the first start draws one.</summary>
    protected override void Loaded()
    {
        DrawPlayerId();
        base.Loaded();
    }
}
