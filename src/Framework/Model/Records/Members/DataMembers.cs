namespace Vrex;

/// <summary>The rows of a leaderboard.</summary>
public class DataMembers : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Members;
    public DataMember? Me => Items.OfType<DataMember>().FirstOrDefault(member => member.IsMe);
    public override Data Create(IReference record) => new DataMember(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataMember(dictionary);
}
