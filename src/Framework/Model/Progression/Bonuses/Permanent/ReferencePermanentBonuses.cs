namespace Vrex;

/// <summary>All upgrades that the player can buy and keep.</summary>
public class ReferencePermanentBonuses : ReferenceList<ReferencePermanentBonus>;
