namespace Vrex;

/// <summary>All whole numbers that the game keeps.</summary>
public class ReferenceLongs : ReferenceList<ReferenceLong>;
