namespace Vrex;

/// <summary>The same for a game whose parts open with the player's numbers.</summary>
public class ReferenceFeaturesLong : ReferenceList<ReferenceFeatureLong>;
