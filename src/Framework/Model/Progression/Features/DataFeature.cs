namespace Vrex;

/// <summary>Player's data for one feature that has to be unlocked.</summary>
public class DataFeature : Data
{
    public DataFeature(string id, IReference reference) : base(id, reference) { }

    public DataFeature(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Whether the player has been told that the feature is unlocked.</summary>
    [Saved] public bool Show { get; private set; }

    /// <summary>Whether a reward or a saved number has unlocked the feature. Merge units do not set this, see <see cref="Opened"/>.</summary>
    [Saved] public bool Available { get; protected set; }

    /// <summary>Starts watching the values that unlock the feature. Can be called repeatedly.</summary>
    public virtual void Subscribe() { }

    /// <summary>Returns whether the condition for unlocking the feature is fulfilled.</summary>
    public virtual bool Opened(IPayer payer) => Available;

    /// <summary>Remembers that the player has been told about the feature.</summary>
    public void SetShow()
    {
        Show = true;
        Send();
    }

    /// <summary>Unlocks the feature, whatever the amount.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Available = true;
        Send();
        return true;
    }
}

/// <summary>Player's data for all features that have to be unlocked.</summary>
public class DataFeatures : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Features;
    public override Data Create(IReference record) => new DataFeature(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataFeature(dictionary);
}

/// <summary>Feature that is unlocked when a saved number reaches a target. <see cref="DataFeature.Available"/> stays true if the number falls again.</summary>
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

/// <summary>Player's data for all features that are unlocked by saved numbers.</summary>
public class DataFeaturesLong : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Features;
    public override Data Create(IReference record) => new DataFeatureLong(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataFeatureLong(dictionary);
}

/// <summary>Feature that is unlocked by obtaining merge units.</summary>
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

    /// <summary>Notifies listeners, so that they check <see cref="Opened"/> again.</summary>
    void OnChangedUnit()
    {
        if (!Show) Send();
    }
}

/// <summary>Player's data for all features that are unlocked by merge units.</summary>
public class DataFeaturesMerge : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Features;
    public override Data Create(IReference record) => new DataFeatureMerge(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataFeatureMerge(dictionary);
}
