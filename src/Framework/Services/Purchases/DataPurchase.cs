namespace Vrex;

/// <summary>How often the player bought a product, and what the store last said about its price.</summary>
public class DataPurchase : Data
{
    public DataPurchase(string id, IReference reference) : base(id, reference) { }

    public DataPurchase(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>The product is owned while this is above 0.</summary>
    public long Count { get; set; }

    /// <summary>The code of the currency.</summary>
    public string ISO { get; set; } = "";

    /// <summary>The price as it is shown.</summary>
    public string FullPrice { get; set; } = "";

    /// <summary>The store's numbers of all payments, oldest first.</summary>
    public List<string> Transactions { get; private set; } = [];

    public override float GetBonus(SettingName settingName) =>
        Count > 0 && Reference is ReferencePurchase record ? record.settings.ValueOf(settingName) : 0;

    public void AddTransaction(string transactionId)
    {
        if (transactionId != "") Transactions.Add(transactionId);
    }

    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["count"] = Count,
        ["iso"] = ISO,
        ["fullPrice"] = FullPrice,
        ["transactions"] = Transactions.Count > 0 ? Transactions.ToList<object?>() : null,
    };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        Count = dictionary.Extract<long>("count");
        ISO = dictionary.Extract<string>("iso") ?? "";
        FullPrice = dictionary.Extract<string>("fullPrice") ?? "";
        Transactions = dictionary.Extract<List<object?>>("transactions")?.ConvertAll(id => $"{id}") ?? [];
    }
}
