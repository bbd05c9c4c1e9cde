namespace Vrex;

/// <summary>Saved data of a workplace.</summary>
public class DataWorkplace : Data
{
    public DataWorkplace(string id, IReference reference) : base(id, reference) { }

    public DataWorkplace(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Level to which the workplace has been upgraded.</summary>
    [Saved] public long Grade { get; set; }
}

/// <summary>Saved data of the workplaces of one room.</summary>
public class DataWorkplaces : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Workplace;
    public override Data Create(IReference record) => new DataWorkplace(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataWorkplace(dictionary);
}
