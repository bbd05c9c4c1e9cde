namespace Vrex;

/// <summary>
/// An amount of something that the player has. The kinds say what paying it means: rewards are prices too, whose payment
/// gives.
/// </summary>
public abstract class ReferencePrice : ReferenceIcon, IPrice
{
    [Saved] public ReferenceType resourceType = ReferenceType.Resources;
    [Saved] public string ResourceId { get; set; } = "";

    /// <summary>What one costs, before the discount.</summary>
    [Saved] public double amount;

    /// <summary>Number of decimals of the amount.</summary>
    public int round;

    /// <summary>Names the kind in the dictionary form.</summary>
    [Saved] public abstract string PriceType { get; }

    /// <summary>What the price is paid for, as the statistics call it.</summary>
    [Saved] public string category = "";

    /// <summary>The permanent bonus that lowers the price.</summary>
    [Saved] public string discountId = "";

    /// <summary>Stands left of the amount.</summary>
    public string TextLeft { get; set; } = "";

    /// <summary>The key of the text right of the amount.</summary>
    public string textRight = "";
    public Color Color { get; set; } = Color.White;

    /// <summary>A number shown with the price.</summary>
    public int Level { get; set; }

    /// <summary>The key of what is said while as a reward it comes to nothing; empty if that is as it should be.</summary>
    public string unavailableReason = "obstacle_nothing";

    DataPermanentBonus? discount;

    ReferenceIcon? resource;

    public override ReferenceType Type => ReferenceType.Prices;

    /// <summary>The bonus that lowers the price, if there is one.</summary>
    public DataPermanentBonus? Discount =>
        discountId == "" ? null : discount ??= ExtensionsBase.GetData<DataPermanentBonus>(ReferenceType.PermatentBonuses, discountId);

    public string TextRight => textRight.Translate();

    /// <summary>The price's own picture, or else that of the priced thing.</summary>
    public override string Icon { get => icon == "" && ReferenceResource is { } priced ? priced.Icon : icon; set => icon = value; }

    /// <summary>The record of the priced thing. A prize may be pointed at another thing in play.</summary>
    public ReferenceIcon? ReferenceResource =>
        resource?.Id == ResourceId ? resource : resource = ResourceId == "" ? null : ExtensionsBase.GetRef<IReference>(resourceType, ResourceId) as ReferenceIcon;

    string? Event => ResourceId switch
    {
        "resources.gold" => "soft_currency",
        "resources.gems" => "hard_currency",
        "resources.premium" => "upgrade_point_currency",
        _ => null,
    };

    protected ReferencePrice() { }

    protected ReferencePrice(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public virtual bool Check(IPayer payer, long count) => true;

    public virtual bool Pay(IPayer payer, Action<bool>? callback, long count)
    {
        if (!Check(payer, count)) return false;
        Analitycs(payer);
        Do(payer, callback, count);
        // What a price has bought, or a reward brought, comes in the same frame.
        MonoBehaviourBase.Profile?.SaveSoon();
        return true;
    }

    /// <summary>The payment itself, without a check.</summary>
    public virtual void Do(IPayer payer, Action<bool>? callback, long count) => Find(payer)?.Pay(this, payer, count);

    /// <summary>Takes back what a reward gave.</summary>
    public virtual void Return(IPayer payer) { }

    /// <summary>The amount of one: only prices that grow look at the count.</summary>
    public virtual double GetAmount(IPayer payer, long count) => ExtensionMethods.Round(amount * (1 - (Discount?.GetBonus(SettingName.Discount) ?? 0)), round);

    public virtual long GetMaximumCount(IPayer payer) => 0;

    /// <summary>As a reward.</summary>
    /// <inheritdoc cref="IAvailabilityCheck.UnavailableReason"/>
    public string? UnavailableReason(IPayer payer)
    {
        var thing = payer.GetDatas<DataCollection>(resourceType)?.Dictionary.GetValueOrDefault(ResourceId) as IAvailabilityCheck;
        return thing?.UnavailableReason(payer) ?? (unavailableReason == "" || GetAmount(payer, 1) > 0 ? null : unavailableReason);
    }

    /// <summary>What the payer has of the priced thing.</summary>
    protected Data? Find(IPayer payer)
    {
        if (payer.GetDatas<DataCollection>(resourceType) is { } owned && owned.Dictionary.TryGetValue(ResourceId, out var data)) return data;
        Log.Error($"Resource ID: {ResourceId} was not found!", this);
        return null;
    }

    /// <summary>A form of the picture of the priced thing.</summary>
    public override string GetIcon(string? type, string? quality) => ReferenceResource?.GetIcon(type, quality) ?? base.GetIcon(type, quality);

    public virtual string GetAmountString(IPayer payer) => ExtensionMethods.ToFormatNumber(GetAmount(payer, 1));

    /// <summary>Reports the payment, if it is one of a currency. A price without a category has been forgotten.</summary>
    protected virtual void Analitycs(IPayer payer)
    {
        if (Event is not { } name) return;
        if (category == "") Log.Error($"Fix category! {Id}", this);
        else MonoBehaviourBase.Analytics?.SendEvent(name, new() { ["category"] = category, ["item_id"] = Id, ["value"] = GetAmount(payer, 1) });
    }
}
