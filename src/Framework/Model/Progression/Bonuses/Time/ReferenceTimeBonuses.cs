namespace Vrex;

/// <summary>All boosts that run for a while.</summary>
public class ReferenceTimeBonuses : ReferenceList<ReferenceTimeBonus>;
