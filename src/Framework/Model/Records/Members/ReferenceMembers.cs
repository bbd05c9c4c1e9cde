namespace Vrex;

/// <summary>The places of a leaderboard.</summary>
public class ReferenceMembers : ReferenceList<ReferenceMember>;
