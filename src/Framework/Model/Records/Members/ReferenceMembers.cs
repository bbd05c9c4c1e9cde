using System.Globalization;

namespace Vrex;

/// <summary>The places of a leaderboard.</summary>
public class ReferenceMembers : ReferenceList<ReferenceMember>, IDerived
{
    /// <summary>As many places there are, where none is listed.</summary>
    public int count;

    public void Derive()
    {
        for (var place = items.Count; place < count; place++) items.Add(new() { id = "members." + place.ToString(CultureInfo.InvariantCulture) });
    }
}
