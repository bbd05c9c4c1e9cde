namespace Vrex;

/// <summary>Something that changes the player's characteristics, for good or for a while.</summary>
public abstract class ReferenceBonus : Reference;
