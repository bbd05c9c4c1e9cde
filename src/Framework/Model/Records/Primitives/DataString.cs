namespace Vrex;

/// <summary>A text of the player's.</summary>
public class DataString : Data
{
    /// <summary>A player who starts with this name gets a number, so that no two are called the same.</summary>
    const string CommonName = "Player";

    public DataString(string id, IReference reference) : base(id, reference)
    {
        value = ((ReferenceString)reference).defaultValue;
        if (value == CommonName) value = $"{CommonName}_{(long)ExtensionsBase.CurrentTime()}";
    }

    public DataString(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] string value = "";

    /// <summary>As long as the player has not changed it, it is in his language if the default is the key of a text.</summary>
    public string Value => value == Reference?.defaultValue ? value.Translate() : value;
    public override ReferenceString? Reference => base.Reference as ReferenceString;
    public override string AmountString => Value;

    public void Set(string value)
    {
        this.value = value;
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
