namespace Vrex;

/// <summary>All leaderboards of a game.</summary>
public class ReferenceTops : ReferenceList<ReferenceTop>;
