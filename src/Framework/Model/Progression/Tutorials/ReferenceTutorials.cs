namespace Vrex;

/// <summary>All tutorials of a game.</summary>
public class ReferenceTutorials : ReferenceList<ReferenceTutorial>;
