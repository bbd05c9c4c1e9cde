namespace Vrex;

/// <summary>All configuration records of the crowd game.</summary>
public class ReferencesContainerCrowd : ReferencesContainerBase
{
    public ReferenceUnitsCrowd units = new();
    public ReferenceRanks ranks = new();
    public ReferenceQuests quests = new();
    public ReferenceRewardsPlaceContainer rewardsPlaceContainer = new();
    public ReferenceRewardsStats rewards = new();
    public ReferenceActionsADS advertisements = new();
    public ReferenceRewardsCounter rewardsCounter = new();
    public ReferenceTops tops = new();
    public ReferenceMembers members = new();
    public ReferenceEffectsCrowd effects = new();
    public ReferenceGameEvents events = new();
    public ReferenceFeaturesLong features = new();
    public ReferenceABTests tests = new();

    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.Units => units,
        ReferenceType.Ranks => ranks,
        ReferenceType.Quests => quests,
        ReferenceType.RewardsPlace => rewardsPlaceContainer,
        ReferenceType.Rewards => rewards,
        ReferenceType.Actions => advertisements,
        ReferenceType.RewardsCounter => rewardsCounter,
        ReferenceType.Tops => tops,
        ReferenceType.Members => members,
        ReferenceType.Effects => effects,
        ReferenceType.GameEvents => events,
        ReferenceType.Features => features,
        ReferenceType.Tests => tests,
        _ => base.Find(type),
    };
}
