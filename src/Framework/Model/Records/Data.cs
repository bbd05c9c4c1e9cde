using System.Globalization;

namespace Vrex;

/// <summary>What the player has of one configuration record. The kinds add their values.</summary>
public class Data : IData, ISaved
{
    public Action? OnChangedItem;

    IReference? reference;
    ReferenceCollection? referenceCollection;
    DataCollection? dataCollection;

    public Data(string id, IReference reference) : this(id, reference.Id, reference.Type) => this.reference = reference;

    protected Data(string id, string referenceId, ReferenceType type)
    {
        Id = id;
        ReferenceId = referenceId;
        Type = type;
    }

    public Data(Dictionary<string, object?>? dictionary) => Deserealize(dictionary);

    /// <summary>The item's own id within its collection; items are looked up by that of their record.</summary>
    [Saved] public string Id { get; set; } = "";
    [Saved("refId")] public string ReferenceId { get; set; } = "";
    [Saved] public ReferenceType Type { get; set; }

    /// <summary>Whether changes of this item are traced in the log.</summary>
    public bool DebugEnabled { get; set; }

    public virtual double Score { get; set; }

    public virtual double AmountValue { get => 0; set { } }
    public virtual string AmountString => AmountValue.ToString(CultureInfo.InvariantCulture);

    /// <summary>What a price that grows with this item counts.</summary>
    public virtual long PriceDependenceValue => 0;

    public virtual ReferenceCollection? ReferenceCollection
    {
        get => referenceCollection ??= ExtensionsBase.GetRefs<ReferenceCollection>(Type);
        set => referenceCollection = value;
    }

    public virtual DataCollection? DataCollection
    {
        get => dataCollection ??= ExtensionsBase.GetDatas<DataCollection>(Type);
        set => dataCollection = value;
    }

    public virtual IReference? Reference
    {
        get
        {
            if (reference?.Id == ReferenceId) return reference;
            reference = null;
            if (ReferenceCollection is not { } records) Log.Error($"Reference collection '{Type}' was not found!");
            else if (!records.ItemsDict.TryGetValue(ReferenceId, out reference))
                Log.Error($"{Type} with id '{ReferenceId}' was not found!");
            return reference;
        }
    }

    /// <summary>Announces a change.</summary>
    public void Send()
    {
        OnChangedItem.InvokeSafely();
        if (DebugEnabled) Log.Info($"Data {Type} => {ReferenceId} is changed!".Color("green"));
    }

    public virtual void Reset() => Send();

    /// <summary>Takes the value from parameters, as far as the kind has one.</summary>
    public virtual void Set(params object?[] parameters) { }

    public virtual float GetBonus(SettingName settingName) => 0;

    public virtual long GetMaximumCount(IPrice price, IPayer payer) => 0;
    public virtual bool CheckPay(IPrice price, IPayer payer, long count) => true;
    public virtual bool Pay(IPrice price, IPayer payer, long count) => true;
    public virtual bool Reward(IPrice price, IPayer payer, long count) => true;

    public virtual Dictionary<string, object?> Serialize() => DictionarySerializer.Serialize(this);

    public virtual void Deserealize(Dictionary<string, object?>? dictionary)
    {
        dictionary?.TryAdd("refId", ReadReferenceId(dictionary));
        DictionarySerializer.Deserialize(this, dictionary);
    }

    /// <summary>The id of the record to which a saved item belongs. Older saves have a longer key for it.</summary>
    internal static string ReadReferenceId(Dictionary<string, object?>? dictionary) =>
        dictionary.Extract<string>(dictionary?.ContainsKey("refId") == false ? "referenceId" : "refId") ?? "";
}

/// <summary>Marks what is saved.</summary>
public interface IData;
