namespace Vrex.UI.FARM;

/// <summary>What the chain and the month do with their rewards. The kind of a reward is a word in the id of what it gives.</summary>
static class GiftExtensions
{
    public const string TimeWarp = "timeWarps", Plant = "plant", Permanent = "permanent";

    public static ReferenceRewardCounter Record(this DataRewardCounter counter) => (ReferenceRewardCounter)counter.Reference!;
    public static List<ReferenceRewardUniversal> Rewards(this DataRewardCounter counter) => counter.Record().rewards.items;
    public static bool Is(this ReferenceRewardUniversal reward, string kind) => reward.ResourceId.Contains(kind);

    /// <summary>Only boxes look at the count; all else takes its amount from the reward. What would bring nothing becomes gems.</summary>
    /// <param name="announce">Whether a popup tells of it.</param>
    public static void Give(this ReferenceRewardUniversal reward, IPayer payer, bool announce)
    {
        if (reward.UnavailableReason(payer) != null) reward = new() { ResourceId = "resources.gems", amount = GemsFor(reward), category = "gifts" };
        if (announce && PopupOf(reward, payer) is { } popup) SendToUI(Message.NewPopup, popup);
        reward.Do(payer, null, (long)reward.amount);
    }

    /// <summary>A jump in time is worth its price; all else as many duplicates as it has parts.</summary>
    static double GemsFor(ReferenceRewardUniversal reward) =>
        ExtensionsBase.GetRef<IReference>(reward.resourceType, reward.ResourceId) is ReferenceTimeWarp warp
            ? warp.price.amount
            : reward.amount * DataLootBoxFarm.GemsForDuplicate;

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
