namespace Vrex.CROWD;

/// <summary>Starts the special days. Leaves out those that would bring the player nothing, such as more coins when nothing is left to buy.</summary>
class SpecialDays(Statuettes statuettes, StarterOffer offer) : GameEventManager
{
    static bool AreCoinsOfUse => ((DataObjectsCrowd?[])[MonoBehaviourGangs.DataUnits, MonoBehaviourGangs.DataEffects])
        .Any(objects => objects?.Items.OfType<DataObjectCrowd>().Any(item => item is { Bought: false, Reference.CanBuy: true }) == true);

    /// <summary>Whether the reward of a match brings the player anything.</summary>
    internal static bool AreRewardsOfUse => AreCoinsOfUse || IsExperienceOfUse;

    /// <summary>Whether there is another rank to reach.</summary>
    static bool IsExperienceOfUse => MonoBehaviourBase.RankSystem?.Current?.Expa is { } progress && progress.max > progress.min;

    protected override bool IsOfUse(DataGameEvent candidate) => candidate.ReferenceId switch
    {
        "events.doubleStatuettes" => statuettes.Missing.Count > 0,
        "events.doubleFollowers" => !offer.IsBought,
        "events.doubleCoins" => AreCoinsOfUse,
        "events.doubleExperience" => IsExperienceOfUse,
        "events.lucky" => AreRewardsOfUse,
        _ => true,
    };
}
