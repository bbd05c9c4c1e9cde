using Vrex;

namespace Gallery;

/// <summary>Configuration records for the sample shop, at least one of every kind.</summary>
public sealed class SampleReferences : ReferencesContainerBase
{
    public ReferenceUnits units = new();
    public ReferenceSlots slots = new();
    public ReferenceRanks ranks = new();
    public ReferenceQuests quests = new();
    public ReferenceTutorials tutorials = new();
    public ReferenceFeaturesMerge features = new();
    public ReferenceTops tops = new();
    public ReferenceMembers members = new();
    public ReferenceRewardsPlaceContainer places = new();
    public ReferenceRewardsCounter counters = new();
    public ReferencePermanentBonuses permanentBonuses = new();
    public ReferenceTimeBonuses timeBonuses = new();
    public ReferenceRandomBonuses randomBonuses = new();
    public ReferenceTimeWarps timeWarps = new();
    public ReferenceLootBoxes boxes = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.Units => units,
        ReferenceType.Slots => slots,
        ReferenceType.Ranks => ranks,
        ReferenceType.Quests => quests,
        ReferenceType.Tutorials => tutorials,
        ReferenceType.Features => features,
        ReferenceType.Tops => tops,
        ReferenceType.Members => members,
        ReferenceType.RewardsPlace => places,
        ReferenceType.RewardsCounter => counters,
        ReferenceType.PermatentBonuses => permanentBonuses,
        ReferenceType.TimeBonuses => timeBonuses,
        ReferenceType.RandomBonuses => randomBonuses,
        ReferenceType.TimeWarps => timeWarps,
        ReferenceType.LootBox => boxes,
        _ => base.Find(type),
    };
}
