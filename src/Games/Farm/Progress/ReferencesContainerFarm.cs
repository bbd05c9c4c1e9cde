/*
 * Starts with an empty collection for each kind of farm content and lets other code reach it
 * either by field or by ReferenceType through Find. Both ways lead to the same object, because
 * Find reads the field at the time of the call. OnCreated links the loot boxes to the plants
 * before the base class does its own part.
 */
namespace Vrex.FARM;

/// <summary>All content records of the farm, by collection.</summary>
public class ReferencesContainerFarm : ReferencesContainerBase
{
    public ReferenceTimeBonuses timeBonuses = new();
    public ReferenceRanks ranks = new();
    public ReferencePlants plants = new();
    public ReferenceSlotsFarm slots = new();
    public ReferenceBonusesFarm bonuses = new();

    /// <summary>Offers for gems in the shop. Each names a time warp, an action or a bonus.</summary>
    public ReferenceRewardsUniversal rewards = new();
    public ReferenceActions actions = new();
    public ReferenceTimeWarps timeWarps = new();
    public ReferenceLootBoxesFarm lootBoxes = new();
    public ReferenceSilos silos = new();
    public ReferenceRewardsCounter daily = new();
    public ReferenceFarm farm = new();
    public ReferenceTutorials tutorials = new();
    public ReferenceQuestsFarm quests = new();

    protected override void OnCreated()
    {
        // Goes first, so that the boxes have already received the plants when the base step runs.
        lootBoxes.Fill(plants);
        base.OnCreated();
    }

    /// <summary>
    /// A new collection needs a case here besides its field, or its type falls through to the base
    /// lookup. Some names differ: RewardsCounter, for example, gives daily.
    /// </summary>
    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.TimeBonuses => timeBonuses,
        ReferenceType.Ranks => ranks,
        ReferenceType.Plants => plants,
        ReferenceType.Slots => slots,
        ReferenceType.PermatentBonuses => bonuses,
        ReferenceType.Rewards => rewards,
        ReferenceType.Actions => actions,
        ReferenceType.TimeWarps => timeWarps,
        ReferenceType.LootBox => lootBoxes,
        ReferenceType.Silos => silos,
        ReferenceType.RewardsCounter => daily,
        ReferenceType.Farm => farm,
        ReferenceType.Tutorials => tutorials,
        ReferenceType.Quests => quests,
        _ => base.Find(type),
    };
}
