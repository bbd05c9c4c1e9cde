using System.Globalization;

namespace Vrex;

/// <summary>One row of a leaderboard.</summary>
public class DataMember : Data
{
    public DataMember(string id, IReference reference) : base(id, reference) { }

    public DataMember(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Id of the player in this row.</summary>
    [Saved("id")] public string PlayerId { get; set; } = "";

    /// <summary>Name of the player in this row.</summary>
    [Saved] public string Nick { get; set; } = "";
    [Saved] public override double Score { get; set; }

    /// <summary>Whether this row belongs to the player at this device.</summary>
    [Saved] public bool IsMe { get; set; }

    /// <summary>Place in the leaderboard, from 0.</summary>
    [Saved] public long Place { get; set; }

    /// <summary>Whether the player in this row has been eliminated.</summary>
    [Saved] public bool IsDead { get; set; }
}

/// <summary>All rows of a leaderboard.</summary>
public class DataMembers : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Members;

    /// <summary>Row of the player at this device, or null while the rows have not been calculated.</summary>
    public DataMember? Me => Items.OfType<DataMember>().FirstOrDefault(member => member.IsMe);
    public override Data Create(IReference record) => new DataMember(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataMember(dictionary);
}

/// <summary>Place in a leaderboard. Any player can hold it.</summary>
public class ReferenceMember : ReferenceBase
{
    public ReferenceMember() => type = ReferenceType.Members;
}

/// <summary>All places of a leaderboard.</summary>
public class ReferenceMembers : ReferenceList<ReferenceMember>, ILoadListener
{
    /// <summary>Number of places in the leaderboard. Those that are not listed are created when it is loaded.</summary>
    public int count;

    public void OnLoaded()
    {
        for (var place = items.Count; place < count; place++) items.Add(new() { id = "members." + place.ToString(CultureInfo.InvariantCulture) });
    }
}
