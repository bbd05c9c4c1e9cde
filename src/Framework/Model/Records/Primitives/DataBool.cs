namespace Vrex;

/// <summary>Saved yes-or-no value of the player, such as a setting.</summary>
public class DataBool : Data
{
    public DataBool(string id, IReference reference) : base(id, reference) => Value = ((ReferenceBool)reference).defaultValue;

    public DataBool(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public bool Value { get; private set; }
    public override ReferenceBool? Reference => base.Reference as ReferenceBool;

    public void Set(bool value)
    {
        Value = value;
        Send();
    }
}

/// <summary>All saved yes-or-no values of the player.</summary>
public class DataBools : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Bools;
    public override Data Create(IReference record) => new DataBool(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataBool(dictionary);
}
