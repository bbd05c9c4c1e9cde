namespace Vrex;

/// <summary>Compares saved progress on a server with the local progress.</summary>
public abstract class ServerProgressComparerBase
{
    /// <summary>Returns the comparer for a project, or null if its progress is not compared.</summary>
    public static ServerProgressComparerBase? Create(ProjectName project) =>
        project == ProjectName.Brindlemoor ? new ServerProgressComparerBrindlemoor() : null;

    /// <summary>Checks whether the server's progress is ahead of the local progress.</summary>
    /// <param name="serverData">Saved progress from the server, in the format that the profile writes.</param>
    /// <returns>1 if the server is ahead, else 0.</returns>
    public abstract int Compare(Dictionary<string, object?> serverData);
}

/// <summary>
/// Compares progress of the merge game. The server is ahead with more ship types, gems or pearls, or with over a tenth more gold. Gold
/// needs the margin because it goes up and down all the time.
/// </summary>
public class ServerProgressComparerBrindlemoor : ServerProgressComparerBase
{
    /// <summary>Gold that the server must have more than the local progress, as a share of the local gold.</summary>
    const double GoldTolerance = 0.1;

    public override int Compare(Dictionary<string, object?> serverData)
    {
        var units = new DataUnitsMerge();
        var resources = new DataResources();
        units.Extract(serverData.Extract<Dictionary<string, object?>>("units"));
        resources.Extract(serverData.Extract<Dictionary<string, object?>>("resources"));
        return IsAhead(units, resources) ? 1 : 0;
    }

    static bool IsAhead(DataUnitsMerge units, DataResources resources)
    {
        if (units.Items.Count > ExtensionsBase.GetDatas<DataUnitsMerge>(ReferenceType.Units)?.Items.Count) return true;
        if (Gain(resources, "resources.gems") > 0 || Gain(resources, "resources.premium") > 0) return true;
        return Gain(resources, "resources.gold") > GoldTolerance * Math.Abs(Here("resources.gold"));
    }

    static double Gain(DataResources server, string id) => (server.GetItem<DataResource>(id)?.Value ?? 0) - Here(id);

    static double Here(string id) => ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, id)?.Value ?? 0;
}
