namespace Vrex;

/// <summary>Saved whole number of the player, such as a counter.</summary>
public class DataLong : Data
{
    public DataLong(string id, IReference reference) : base(id, reference)
    {
        Value = ((ReferenceLong)reference).defaultValue;
        ClearVersion = reference.ClearVersion;
    }

    public DataLong(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public long Value { get; private set; }

    /// <summary>Version label of the configuration record when the value was saved. If the record has a new label, the value is reset.</summary>
    [Saved] public string? ClearVersion { get; set; }
    public override ReferenceLong? Reference => base.Reference as ReferenceLong;
    public override double AmountValue => Value;
    public override long PriceDependenceValue => Value;
    public override double Score { get => Value; set => Value = (long)value; }

    /// <summary>Sets the value. If it exceeds the maximum of its configuration record, the maximum is used.</summary>
    public void Set(long value)
    {
        Value = value;
        Clamp();
        Send();
        Trace("Set value: ");
    }

    /// <summary>Sets the value to the first parameter that is a double, without its fraction.</summary>
    public override void Set(params object?[] parameters) => Set((long)parameters.Get<double>(0));

    public void Increment(long delta) => Set(Value + delta);

    public override void Reset() => Set(Reference?.defaultValue ?? 0);

    /// <summary>Limits the value to the maximum of its configuration record, if there is one. There is no minimum.</summary>
    public void Clamp()
    {
        if (Reference is { maxValue: > 0 } record) Value = Math.Min(Value, record.maxValue);
        Trace("Clamp value: ");
    }

    /// <summary>Adds the amount of one purchase, whatever the count.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Increment((long)price.GetAmount(payer, 1));
        return true;
    }

    /// <summary>Returns the value in a translated text that the configuration record defines.</summary>
    public string GetText() =>
        Reference is { } record ? record.description.Translate(Value, record.maxValue) : "";

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        FollowVersion();
        Clamp();
    }

    /// <summary>Resets the value once if its configuration record has a new version label.</summary>
    void FollowVersion()
    {
        if (Reference is not { ClearVersion: not "" } record || record.ClearVersion == ClearVersion) return;
        ClearVersion = record.ClearVersion;
        Log.Info($"{ReferenceId} clear in version {ClearVersion}");
        Reset();
    }

    void Trace(string step)
    {
        if (DebugEnabled) Log.Info($"{step.Color("cyan")}{Value}");
    }
}

/// <summary>All saved whole numbers of the player.</summary>
public class DataLongs : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Longs;
    public override Data Create(IReference record) => new DataLong(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataLong(dictionary);
}
