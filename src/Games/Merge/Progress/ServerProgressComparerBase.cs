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

/// <summary>More units, gems or pearls count at once; gold goes up and down, so there must be over a tenth more of it.</summary>
public class ServerProgressComparerBrindlemoor : ServerProgressComparerBase
{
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
