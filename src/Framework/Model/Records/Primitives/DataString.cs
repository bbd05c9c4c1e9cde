namespace Vrex;

/// <summary>A text of the player's.</summary>
public class DataString : Data
{
    /// <summary>A player who starts with this name gets a number, so that no two are called the same.</summary>
    const string CommonName = "Player";

    public DataString(string id, IReference reference) : base(id, reference)
    {
        Value = ((ReferenceString)reference).defaultValue;
        if (Value == CommonName) Value = $"{CommonName}_{(long)ExtensionsBase.CurrentTime()}";
    }

    public DataString(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public string Value { get; private set; } = "";
    public override ReferenceString? Reference => base.Reference as ReferenceString;
    public override string AmountString => Value;

    public void Set(string value)
    {
        Value = value;
        Send();
    }
}

/// <summary>The player's texts.</summary>
public class DataStrings : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Strings;
    public override Data Create(IReference record) => new DataString(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataString(dictionary);
}
