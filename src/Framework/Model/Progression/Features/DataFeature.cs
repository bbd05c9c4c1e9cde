namespace Vrex;

/// <summary>Whether a part of the game is open, and whether the player has been told.</summary>
public class DataFeature : Data
{
    public DataFeature(string id, IReference reference) : base(id, reference) { }

    public DataFeature(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public bool Show { get; private set; }
    [Saved] public bool Available { get; protected set; }

    /// <summary>Begins to announce changes of what the opening depends on. It may be called again.</summary>
    public virtual void Subscribe() { }

    public virtual bool Opened(IPayer payer) => Available;

    /// <summary>Remembers that the player has been told.</summary>
    public void SetShow()
    {
        Show = true;
        Send();
    }

    /// <summary>Opens it, whatever the amount.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Available = true;
        Send();
        return true;
    }
}

/// <summary>What the player has of the parts that open one by one.</summary>
public class DataFeatures : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Features;
    public override Data Create(IReference record) => new DataFeature(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataFeature(dictionary);
}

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

/// <summary>The same for a game whose parts open with the player's numbers.</summary>
public class DataFeaturesLong : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Features;
    public override Data Create(IReference record) => new DataFeatureLong(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataFeatureLong(dictionary);
}

/// <summary>A feature that opens with the merge units that the player has had.</summary>
public class DataFeatureMerge : DataFeature
{
    public DataFeatureMerge(string id, IReference reference) : base(id, reference) { }

    public DataFeatureMerge(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceFeatureMerge? Reference => base.Reference as ReferenceFeatureMerge;

    public override void Subscribe()
    {
        if (Reference?.requirement.DataUnit is not { } unit) return;
        unit.OnChangedItem -= OnChangedUnit;
        unit.OnChangedItem += OnChangedUnit;
    }

    public override bool Opened(IPayer payer) => Reference?.requirement.Check(payer) == true;

    /// <summary>Whoever waits for the opening looks again.</summary>
    void OnChangedUnit()
    {
        if (!Show) Send();
    }
}

/// <summary>Those that open with merged units.</summary>
public class DataFeaturesMerge : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Features;
    public override Data Create(IReference record) => new DataFeatureMerge(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataFeatureMerge(dictionary);
}
