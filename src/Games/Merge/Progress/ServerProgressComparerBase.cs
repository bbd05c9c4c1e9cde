namespace Vrex;

/// <summary>Finds out whether the copy of the progress on a server is ahead of the one here.</summary>
public abstract class ServerProgressComparerBase
{
    /// <summary>None for a game whose progress is not compared.</summary>
    public static ServerProgressComparerBase? Create(ProjectName project) =>
        project == ProjectName.Brindlemoor ? new ServerProgressComparerBrindlemoor() : null;

    /// <param name="serverData">A document as the profile writes it.</param>
    /// <returns>1 if the server is ahead, else 0.</returns>
    public abstract int Compare(Dictionary<string, object?> serverData);
}
