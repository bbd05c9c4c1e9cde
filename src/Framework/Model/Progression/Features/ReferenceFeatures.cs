namespace Vrex;

/// <summary>All parts of a game that open one by one.</summary>
public class ReferenceFeatures : ReferenceList<ReferenceFeature>;
