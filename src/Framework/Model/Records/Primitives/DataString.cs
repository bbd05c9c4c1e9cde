namespace Vrex;

/// <summary>Saved text of the player, such as the name.</summary>
public class DataString : Data
{
    /// <summary>Default name to which a number is added, so that players have different names.</summary>
    const string CommonName = "Player";

    public DataString(string id, IReference reference) : base(id, reference)
    {
        value = ((ReferenceString)reference).defaultValue;
        if (value == CommonName) value = $"{CommonName}_{(long)ExtensionsBase.CurrentTime()}";
    }

    public DataString(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] string value = "";

    /// <summary>Text as the player reads it. A default text is translated until the player changes it.</summary>
    public string Value => value == Reference?.defaultValue ? value.Translate() : value;
    public override ReferenceString? Reference => base.Reference as ReferenceString;
    public override string AmountString => Value;

    public void Set(string value)
    {
        this.value = value;
        Send();
    }
}

/// <summary>All saved texts of the player.</summary>
public class DataStrings : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Strings;
    public override Data Create(IReference record) => new DataString(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataString(dictionary);
}
