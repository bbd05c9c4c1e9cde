namespace Vrex;

/// <summary>
/// Base class for prices and rewards: an amount of one thing that the player can have. Paying a price takes the amount;
/// paying a reward gives it.
/// </summary>
public abstract class ReferencePrice : ReferenceIcon, IPrice
{
    /// <summary>Type of the record that is paid or received.</summary>
    [Saved] public ReferenceType resourceType = ReferenceType.Resources;

    /// <summary>Id of the record that is paid or received, such as "resources.gold".</summary>
    [Saved] public string ResourceId { get; set; } = "";

    /// <summary>Amount for one purchase, before the discount.</summary>
    [Saved] public double amount;

    /// <summary>Number of decimals to which the amount is rounded.</summary>
    public int round;

    /// <summary>Name of this class in saved dictionaries, such as "price.resource".</summary>
    [Saved] public abstract string PriceType { get; }

    /// <summary>Category of the purchase in analytics reports.</summary>
    [Saved] public string category = "";

    /// <summary>Id of the permanent bonus that lowers the price; empty for none.</summary>
    [Saved] public string discountId = "";

    /// <summary>Text or text key shown to the left of the amount.</summary>
    public string TextLeft { get; set; } = "";

    /// <summary>Text key shown to the right of the amount.</summary>
    public string textRight = "";

    /// <summary>Colour of the price's text.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Level shown with the price.</summary>
    public int Level { get; set; }

    /// <summary>Text key that tells the player why this reward would bring nothing now. Empty if no warning is needed.</summary>
    public string unavailableReason = "obstacle_nothing";

    DataPermanentBonus? discount;

    ReferenceIcon? resource;

    public override ReferenceType Type => ReferenceType.Prices;

    /// <summary>Permanent bonus that lowers the price, or null if there is none.</summary>
    public DataPermanentBonus? Discount =>
        discountId == "" ? null : discount ??= ExtensionsBase.GetData<DataPermanentBonus>(ReferenceType.PermatentBonuses, discountId);

    /// <summary>Translated text shown to the right of the amount.</summary>
    public string TextRight => textRight.Translate();

    /// <summary>Path of the picture: the price's own, or that of the resource if the price has none.</summary>
    public override string Icon { get => icon == "" && ReferenceResource is { } priced ? priced.Icon : icon; set => icon = value; }

    /// <summary>Record of the resource that is paid or received. Changes when <see cref="ResourceId"/> changes during the game.</summary>
    public ReferenceIcon? ReferenceResource =>
        resource?.Id == ResourceId ? resource : resource = ResourceId == "" ? null : ExtensionsBase.GetRef<IReference>(resourceType, ResourceId) as ReferenceIcon;

    /// <summary>Name of the analytics event for this currency, or null if it is not reported.</summary>
    string? Event => ResourceId switch
    {
        "resources.gold" => "soft_currency",
        "resources.gems" => "hard_currency",
        "resources.premium" => "upgrade_point_currency",
        _ => null,
    };

    protected ReferencePrice() { }

    protected ReferencePrice(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Returns whether the player can afford the price. Always true for rewards.</summary>
    public virtual bool Check(IPayer payer, long count) => true;

    /// <summary>Pays the price, or gives the reward, if possible.</summary>
    /// <param name="callback">Called when an ad or another payment that takes time has ended, with whether it succeeded.</param>
    /// <returns>Whether the price was paid, or an ad has started.</returns>
    public virtual bool Pay(IPayer payer, Action<bool>? callback, long count)
    {
        if (!Check(payer, count)) return false;
        Analitycs(payer);
        Do(payer, callback, count);
        // The save at the end of the frame includes what was bought or received.
        MonoBehaviourBase.Profile?.SaveSoon();
        return true;
    }

    /// <summary>Pays the price, or gives the reward, without checking whether the player can afford it.</summary>
    public virtual void Do(IPayer payer, Action<bool>? callback, long count) => Find(payer)?.Pay(this, payer, count);

    /// <summary>Takes back what the reward gave, for instance after a refund.</summary>
    public virtual void Return(IPayer payer) { }

    /// <summary>Returns the discounted amount for one purchase. Only prices that grow with each purchase use the count.</summary>
    public virtual double GetAmount(IPayer payer, long count) => ExtensionMethods.Round(amount * (1 - (Discount?.GetBonus(SettingName.Discount) ?? 0)), round);

    /// <summary>
    /// Returns a reward of the same resource that keeps the present amount. Windows that show an amount and give it later use
    /// this, because a boost or a special day may begin or end meanwhile.
    /// </summary>
    public ReferenceRewardUniversal WithPresentAmount(IPayer payer) => ReferenceRewardUniversal.CopyWithAmount(this, GetAmount(payer, 1));

    /// <summary>Returns how many purchases the player can afford at once. 0 if the price does not support several purchases.</summary>
    public virtual long GetMaximumCount(IPayer payer) => 0;

    /// <summary>Returns the text key that says why this would bring the player nothing as a reward now. Null if it would be of use.</summary>
    public string? UnavailableReason(IPayer payer)
    {
        var thing = payer.GetDatas<DataCollection>(resourceType)?.Dictionary.GetValueOrDefault(ResourceId) as IAvailabilityCheck;
        return thing?.UnavailableReason(payer) ?? (unavailableReason == "" || GetAmount(payer, 1) > 0 ? null : unavailableReason);
    }

    /// <summary>Returns the player's data for the resource, or null with a log entry if there is none.</summary>
    protected Data? Find(IPayer payer)
    {
        if (payer.GetDatas<DataCollection>(resourceType) is { } owned && owned.Dictionary.TryGetValue(ResourceId, out var data)) return data;
        Log.Error($"Resource ID: {ResourceId} was not found!", this);
        return null;
    }

    /// <summary>Returns the path of the resource's picture in the given type and quality.</summary>
    public override string GetIcon(string? type, string? quality) => ReferenceResource?.GetIcon(type, quality) ?? base.GetIcon(type, quality);

    /// <summary>Returns the amount as the player reads it.</summary>
    public virtual string GetAmountString(IPayer payer) => ExtensionMethods.ToFormatNumber(GetAmount(payer, 1));

    /// <summary>Reports payments in currencies to analytics. Logs an error if such a price has no category.</summary>
    protected virtual void Analitycs(IPayer payer)
    {
        if (Event is not { } name) return;
        if (category == "") Log.Error($"Fix category! {Id}", this);
        else MonoBehaviourBase.Analytics?.SendEvent(name, new() { ["category"] = category, ["item_id"] = Id, ["value"] = GetAmount(payer, 1) });
    }
}
