namespace Vrex;

/// <summary>A place in a leaderboard that anyone can take.</summary>
public class ReferenceMember : ReferenceBase
{
    public ReferenceMember() => type = ReferenceType.Members;
}
