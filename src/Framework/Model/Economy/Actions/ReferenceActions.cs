namespace Vrex;

/// <summary>The offers of a shop.</summary>
public class ReferenceActions : ReferenceList<ReferenceAction>;
