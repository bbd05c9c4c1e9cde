using System.Globalization;

namespace Vrex;

/// <summary>Player's data for one configuration record. Subclasses add the values that are saved.</summary>
public class Data : IData, ISaved
{
    /// <summary>Called after this item has changed. A destroyed component is removed automatically if the listener is its own method.</summary>
    public Action? OnChangedItem { get => field = field.WithoutDestroyed(); set; }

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

    /// <summary>Id of this item within its collection. Most code looks items up by <see cref="ReferenceId"/> instead.</summary>
    [Saved] public string Id { get; set; } = "";

    /// <summary>Id of the configuration record to which this item belongs.</summary>
    [Saved("refId")] public string ReferenceId { get; set; } = "";

    /// <summary>Type of the configuration record to which this item belongs.</summary>
    [Saved] public ReferenceType Type { get; set; }

    /// <summary>Whether changes of this item are written to the log.</summary>
    public bool DebugEnabled { get; set; }

    /// <summary>Score that leaderboards use.</summary>
    public virtual double Score { get; set; }

    /// <summary>Value of this item as a number; 0 if it has none.</summary>
    public virtual double AmountValue { get => 0; set { } }

    /// <summary>Value of this item as text.</summary>
    public virtual string AmountString => AmountValue.ToString(CultureInfo.InvariantCulture);

    /// <summary>Number on which growing prices depend, such as how many units were bought.</summary>
    public virtual long PriceDependenceValue => 0;

    /// <summary>Configuration records to which this item's record belongs.</summary>
    public virtual ReferenceCollection? ReferenceCollection
    {
        get => referenceCollection ??= ExtensionsBase.GetRefs<ReferenceCollection>(Type);
        set => referenceCollection = value;
    }

    /// <summary>Player's collection that contains this item.</summary>
    public virtual DataCollection? DataCollection
    {
        get => dataCollection ??= ExtensionsBase.GetDatas<DataCollection>(Type);
        set => dataCollection = value;
    }

    /// <summary>Configuration record of this item. Null with a log entry if it does not exist.</summary>
    public virtual IReference? Reference
    {
        get
        {
            if (reference?.Id == ReferenceId) return reference;
            reference = null;
            if (ReferenceCollection is not { } records) Log.Error($"Reference collection '{Type}' was not found!");
            else if (!records.ItemsDict.TryGetValue(ReferenceId, out reference) && records.Lacks(ReferenceId))
                Log.Error($"{Type} with id '{ReferenceId}' was not found!");
            return reference;
        }
    }

    /// <summary>Notifies listeners that this item has changed.</summary>
    public void Send()
    {
        OnChangedItem.InvokeSafely();
        if (DebugEnabled) Log.Info($"Data {Type} => {ReferenceId} is changed!".Color("green"));
    }

    /// <summary>Returns to the initial state, if the subclass defines one. Notifies listeners.</summary>
    public virtual void Reset() => Send();

    /// <summary>Sets the value from untyped parameters, such as remote settings. Ignored by items without a value.</summary>
    public virtual void Set(params object?[] parameters) { }

    /// <summary>Returns what this item adds to a characteristic of the player; 0 if nothing.</summary>
    public virtual float GetBonus(SettingName settingName) => 0;

    /// <summary>Returns what this item added to a characteristic at a past time. Only boosts differ from the present.</summary>
    /// <param name="time">Seconds since 1970.</param>
    public virtual float GetBonusAt(double time, SettingName settingName) => GetBonus(settingName);

    /// <summary>Returns how many purchases at this price the player can afford at once.</summary>
    public virtual long GetMaximumCount(IPrice price, IPayer payer) => 0;

    /// <summary>Returns whether the player has enough of this item to pay the price for the given number of purchases.</summary>
    public virtual bool CheckPay(IPrice price, IPayer payer, long count) => true;

    /// <summary>
    /// Takes the price from this item, for the given number of purchases. Call <see cref="CheckPay"/> before, since most items
    /// don't check again whether there is enough. Returns false if nothing could be taken.
    /// </summary>
    public virtual bool Pay(IPrice price, IPayer payer, long count) => true;

    /// <summary>Adds a reward to this item once, even if the count is higher. Items that can't grow ignore it.</summary>
    public virtual bool Reward(IPrice price, IPayer payer, long count) => true;

    public virtual Dictionary<string, object?> Serialize() => DictionarySerializer.Serialize(this);

    public virtual void Deserealize(Dictionary<string, object?>? dictionary)
    {
        dictionary?.TryAdd("refId", ReadReferenceId(dictionary));
        DictionarySerializer.Deserialize(this, dictionary);
    }

    /// <summary>Returns the id of the configuration record to which a saved item belongs. Older saves use a longer key.</summary>
    internal static string ReadReferenceId(Dictionary<string, object?>? dictionary) =>
        dictionary.Extract<string>(dictionary?.ContainsKey("refId") == false ? "referenceId" : "refId") ?? "";
}

/// <summary>Marks classes with player data.</summary>
public interface IData;
