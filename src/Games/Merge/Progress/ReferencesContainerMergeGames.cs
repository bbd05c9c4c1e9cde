namespace Vrex;

/// <summary>All content records of the merge game, by collection.</summary>
public class ReferencesContainerMergeGames : ReferencesContainerBase
{
    public ReferenceTops tops = new();
    public ReferenceMembers members = new();
    public ReferenceRewardsPlaceContainer rewardsPlace = new();
    public ReferenceTutorials tutorials = new();
    public ReferenceFeaturesMerge features = new();
    public ReferenceUnits units = new();
    public ReferenceSlots slots = new();
    public ReferenceRanks ranks = new();
    public ReferenceSettingsUnitLevels settingsUnitLevels = new();
    public ReferencePermanentBonuses permanentBonuses = new();
    public ReferenceTimeBonuses timeBonuses = new();
    public ReferenceRandomBonuses randomBonuses = new();
    public ReferenceActions actions = new();
    public ReferenceTimeWarps timeWarps = new();
    public ReferenceLootBoxes roulettes = new();
    public ReferenceQuests quests = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.Tops => tops,
        ReferenceType.Members => members,
        ReferenceType.RewardsPlace => rewardsPlace,
        ReferenceType.Tutorials => tutorials,
        ReferenceType.Features => features,
        ReferenceType.Units => units,
        ReferenceType.Slots => slots,
        ReferenceType.Ranks => ranks,
        ReferenceType.LevelSettings => settingsUnitLevels,
        ReferenceType.PermatentBonuses => permanentBonuses,
        ReferenceType.TimeBonuses => timeBonuses,
        ReferenceType.RandomBonuses => randomBonuses,
        ReferenceType.Actions => actions,
        ReferenceType.TimeWarps => timeWarps,
        ReferenceType.LootBox => roulettes,
        ReferenceType.Quests => quests,
        _ => base.Find(type),
    };
}
