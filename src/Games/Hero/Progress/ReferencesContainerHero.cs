namespace Vrex;

/// <summary>The configuration of the hopping game.</summary>
public class ReferencesContainerHero : ReferencesContainerBase
{
    public ReferenceRewardsCounter counterRewards = new();
    public ReferenceUnitsHero units = new();
    public ReferenceActionsADS advertisements = new();
    public ReferenceLootBoxes roulettes = new();
    public ReferenceWeaponsHero weapons = new();
    public ReferenceTowersHero towers = new();
    public ReferencePlayersHero players = new();
    public ReferenceStagesHero stages = new();

    /// <summary>The game itself has none.</summary>
    public ReferenceSeasons? seasons;

    protected override ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.RewardsCounter => counterRewards,
        ReferenceType.Units => units,
        ReferenceType.Actions => advertisements,
        ReferenceType.LootBox => roulettes,
        ReferenceType.Weapons => weapons,
        ReferenceType.Towers => towers,
        ReferenceType.Players => players,
        ReferenceType.Stages => stages,
        ReferenceType.Seasons => seasons,
        _ => base.Find(type),
    };
}
