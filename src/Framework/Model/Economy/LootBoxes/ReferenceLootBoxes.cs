namespace Vrex;

/// <summary>All boxes of the game.</summary>
public class ReferenceLootBoxes : ReferenceList<ReferenceLootBox>;
