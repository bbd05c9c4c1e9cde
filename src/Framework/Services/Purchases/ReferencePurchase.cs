namespace Vrex;

/// <summary>A product sold for real money. Its id is that under which the store knows it.</summary>
public class ReferencePurchase : Reference
{
    /// <summary>A text that the shop shows with the product.</summary>
    public string bonus = "";
    public string hot = "";

    /// <summary>The price shown as long as the store has named none.</summary>
    public float baseCost = 0.99f;
    public BonusPlace place;

    /// <summary>What the product adds to the player's characteristics while it is owned.</summary>
    public Settings settings = new();

    public ReferencePurchase() => type = ReferenceType.Purchases;

    public override Dictionary<string, object?> Serialize() =>
        new(base.Serialize()) { ["bonus"] = bonus, ["hot"] = hot, ["baseCost"] = baseCost };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        bonus = dictionary.Extract<string>("bonus") ?? "";
        hot = dictionary.Extract<string>("hot") ?? "";
        baseCost = dictionary.Extract<float>("baseCost");
    }
}
