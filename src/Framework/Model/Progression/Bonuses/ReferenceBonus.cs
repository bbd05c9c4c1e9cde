namespace Vrex;

/// <summary>Base class of bonuses that change the player's characteristics, permanently or for a time.</summary>
public abstract class ReferenceBonus : Reference;
