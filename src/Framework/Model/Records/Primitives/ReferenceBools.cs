namespace Vrex;

/// <summary>All switches that the game keeps.</summary>
public class ReferenceBools : ReferenceList<ReferenceBool>;
