namespace Vrex;

/// <summary>A feature that opens with a number. Once open it stays available, also when the number falls.</summary>
public class DataFeatureLong : DataFeature
{
    public DataFeatureLong(string id, IReference reference) : base(id, reference) { }

    public DataFeatureLong(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceFeatureLong? Reference => base.Reference as ReferenceFeatureLong;

    public override void Subscribe()
    {
        if (Reference?.dataLong.Data is { } number)
        {
            number.OnChangedItem -= OnChangedLong;
            number.OnChangedItem += OnChangedLong;
        }
        OnChangedLong();
    }

    public override bool Opened(IPayer payer) => Reference is { } record && record.dataLong.GetData<DataLong>()?.Value >= record.target;

    void OnChangedLong()
    {
        if (Show) return;
        if (Opened(MonoBehaviourBase.Payer!)) Available = true;
        Send();
    }
}
