namespace Vrex;

/// <summary>That a product was paid for, and whether the player has got it.</summary>
record Receipt(string Transaction, string Product, bool Finished)
{
    internal Receipt(Dictionary<string, object?> saved)
        : this(saved.Extract<string>("transaction") ?? "", saved.Extract<string>("product") ?? "", saved.Extract<bool>("finished")) { }

    internal Dictionary<string, object?> Serialize() => new()
    {
        ["transaction"] = Transaction,
        ["product"] = Product,
        ["finished"] = Finished,
    };
}
