namespace Vrex;

/// <summary>All texts that the game keeps.</summary>
public class ReferenceStrings : ReferenceList<ReferenceString>;
