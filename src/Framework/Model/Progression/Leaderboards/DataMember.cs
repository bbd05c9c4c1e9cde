using System.Globalization;

namespace Vrex;

/// <summary>A row of a leaderboard.</summary>
public class DataMember : Data
{
    public DataMember(string id, IReference reference) : base(id, reference) { }

    public DataMember(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved("id")] public string PlayerId { get; set; } = "";
    [Saved] public string Nick { get; set; } = "";
    [Saved] public override double Score { get; set; }

    /// <summary>Whether this is the player at this device.</summary>
    [Saved] public bool IsMe { get; set; }
    [Saved] public long Place { get; set; }
    [Saved] public bool IsDead { get; set; }
}

/// <summary>The rows of a leaderboard.</summary>
public class DataMembers : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Members;
    public DataMember? Me => Items.OfType<DataMember>().FirstOrDefault(member => member.IsMe);
    public override Data Create(IReference record) => new DataMember(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataMember(dictionary);
}

/// <summary>A place in a leaderboard that anyone can take.</summary>
public class ReferenceMember : ReferenceBase
{
    public ReferenceMember() => type = ReferenceType.Members;
}

/// <summary>The places of a leaderboard.</summary>
public class ReferenceMembers : ReferenceList<ReferenceMember>, ILoadListener
{
    /// <summary>As many places there are, where none is listed.</summary>
    public int count;

    public void OnLoaded()
    {
        for (var place = items.Count; place < count; place++) items.Add(new() { id = "members." + place.ToString(CultureInfo.InvariantCulture) });
    }
}
