namespace Vrex;

/// <summary>A workplace and how far it has been improved.</summary>
public class DataWorkplace : Data
{
    public DataWorkplace(string id, IReference reference) : base(id, reference) { }

    public DataWorkplace(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public long Grade { get; set; }
}

/// <summary>The workplaces of one room.</summary>
public class DataWorkplaces : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Workplace;
    public override Data Create(IReference record) => new DataWorkplace(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataWorkplace(dictionary);
}
