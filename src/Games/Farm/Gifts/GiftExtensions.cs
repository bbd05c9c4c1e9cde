namespace Vrex.UI.FARM;

/// <summary>
/// Helpers for the rewards of the gift chain and of the daily gifts. The type of a reward is recognised by a word in the id of its content.
/// </summary>
static class GiftExtensions
{
    /// <summary>Word in the ids of jumps in time.</summary>
    public const string TimeWarp = "timeWarps";

    /// <summary>Word in the ids of plants.</summary>
    public const string Plant = "plant";

    /// <summary>Word in the ids of lasting bonuses.</summary>
    public const string Permanent = "permanent";

    /// <summary>Returns the content record of a series of rewards.</summary>
    public static ReferenceRewardCounter Record(this DataRewardCounter counter) => (ReferenceRewardCounter)counter.Reference!;

    /// <summary>Returns all rewards of a series, taken or not.</summary>
    public static List<ReferenceRewardUniversal> Rewards(this DataRewardCounter counter) => counter.Record().rewards.items;

    /// <summary>Whether a reward is of a certain type.</summary>
    /// <param name="kind">Word in the ids of that type, such as <see cref="Plant"/>.</param>
    public static bool Is(this ReferenceRewardUniversal reward, string kind) => reward.ResourceId.Contains(kind);

    /// <summary>Whether a new month begins tomorrow. The daily gifts then start again with the first one.</summary>
    public static bool IsLastDayOfMonth => Clock.Now.ToLocalTime().AddDays(1).Day == 1;

    /// <summary>
    /// Gives a reward to the player. If it would have no effect, the player gets gems instead. One that multiplies his gold also counts what
    /// he has not collected yet.
    /// </summary>
    /// <param name="announce">Whether to show a notice.</param>
    public static void Give(this ReferenceRewardUniversal reward, IPayer payer, bool announce)
    {
        var given = reward.rewardType == RRUType.Multiplication
            ? ReferenceRewardUniversal.CopyWithAmount(reward, (reward.amount - 1) * DataFarm.Current.GoldWithUncollected)
            : reward;
        if (given.UnavailableReason(payer) != null) given = InGems(reward);
        if (announce && PopupOf(given, payer) is { } popup) SendToUI(Message.NewPopup, popup);
        given.Do(payer, null, (long)given.amount);
    }

    /// <summary>Returns what a tile shows for a reward: the reward itself or, if it has pieces that no card needs any more, the gems given instead.</summary>
    public static ReferenceRewardUniversal Shown(this ReferenceRewardUniversal reward, IPayer payer) =>
        // Cards stay complete. Other reasons may be gone when the gift is taken, such as no gold to double.
        reward.UnavailableReason(payer) == DataPlant.CardsComplete ? InGems(reward) : reward;

    /// <summary>Returns the gems that replace a reward: the price of a jump in time, or the value of as many duplicates as the reward has pieces.</summary>
    static ReferenceRewardUniversal InGems(ReferenceRewardUniversal reward) => new()
    {
        ResourceId = "resources.gems",
        category = "gifts",
        amount = ExtensionsBase.GetRef<IReference>(reward.resourceType, reward.ResourceId) is ReferenceTimeWarp warp
            ? warp.price.amount
            : reward.amount * DataLootBoxFarm.GemsForDuplicate,
    };

    static object?[]? PopupOf(ReferenceRewardUniversal reward, IPayer payer) =>
        reward.Is(TimeWarp) ? [PopupType.TimeWarp]
        : reward.Is(Plant) ? [PopupType.Plants, DataFarm.Current.Plants.GetItem<DataPlant>(reward.ResourceId)?.Reference.icon]
        : reward.Is("lootBox") ? [PopupType.Box, reward.amount]
        : reward.Is("gold") ? [PopupType.Gold, reward.GetAmount(payer, 1)]
        : reward.Is("gems") ? [PopupType.Gems, reward.GetAmount(payer, 1)]
        : reward.Is("seeds") ? [PopupType.Seeds, reward.GetAmount(payer, 1)]
        : reward.Is(Permanent) ? [PopupType.Permanent]
        : null;
}
