namespace Vrex;

/// <summary>All configuration records of the hopping game.</summary>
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

    /// <summary>Configuration of the seasons. Null in the game itself.</summary>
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
