namespace Vrex;

/// <summary>
/// An amount of something that the player has. The kinds say what paying it means: rewards are prices too, whose payment
/// gives.
/// </summary>
public abstract partial class ReferencePrice : ReferenceIcon, IPrice
{
    public ReferenceType resourceType = ReferenceType.Resources;
    public string resourceId = "";

    /// <summary>What one costs, before the discount.</summary>
    public double amount;

    /// <summary>Number of decimals of the amount.</summary>
    public int round;

    /// <summary>The permanent bonus that lowers the price.</summary>
    public string discountId = "";

    Data? discount;

    protected ReferencePrice() { }

    protected ReferencePrice(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceType Type => ReferenceType.Prices;
    public string ResourceId => resourceId;

    /// <summary>Names the kind in the dictionary form.</summary>
    public abstract string PriceType { get; }

    public virtual bool Check(IPayer payer, long count) => true;

    public virtual bool Pay(IPayer payer, Action<bool>? callback, long count)
    {
        if (!Check(payer, count)) return false;
        Analitycs(payer);
        Do(payer, callback, count);
        return true;
    }

    /// <summary>The payment itself, without a check.</summary>
    public virtual void Do(IPayer payer, Action<bool>? callback, long count) => Find(payer)?.Pay(this, payer, count);

    /// <summary>Takes back what a reward gave.</summary>
    public virtual void Return(IPayer payer) { }

    /// <summary>The amount of one: only prices that grow look at the count.</summary>
    public virtual double GetAmount(IPayer payer, long count) => ExtensionMethods.Round(amount * (1 - Discount), round);

    public virtual long GetMaximumCount(IPayer payer) => 0;

    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["resourceType"] = (long)resourceType,
        ["resourceId"] = resourceId,
        ["amount"] = amount,
        ["priceType"] = PriceType,
        ["category"] = category,
        ["discountId"] = discountId,
    };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        resourceType = (ReferenceType)dictionary.Extract<long>("resourceType");
        resourceId = dictionary.Extract<string>("resourceId") ?? "";
        amount = dictionary.Extract<double>("amount");
        category = dictionary.Extract<string>("category") ?? "";
        discountId = dictionary.Extract<string>("discountId") ?? "";
    }

    /// <summary>What the payer has of the priced thing.</summary>
    protected Data? Find(IPayer payer)
    {
        if (payer.GetDatas<DataCollection>(resourceType) is { } owned && owned.Dictionary.TryGetValue(resourceId, out var data)) return data;
        Log.Error($"Resource ID: {resourceId} was not found!", this);
        return null;
    }

    float Discount
    {
        get
        {
            if (discountId == "") return 0;
            discount ??= ExtensionsBase.GetData<Data>(ReferenceType.PermatentBonuses, discountId);
            return discount?.GetBonus(SettingName.Discount) ?? 0;
        }
    }
}
