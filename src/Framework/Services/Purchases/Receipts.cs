namespace Vrex;

/// <summary>Receipts of the test store. Changes are on disk when a method returns. If saving fails, the method throws and nothing has changed.</summary>
sealed class Receipts
{
    const string FileName = "receipts.json";

    List<Receipt> all = Load();

    internal IReadOnlyList<Receipt> All => all;

    internal Receipt Add(string product)
    {
        // A random id instead of a running number. If the file is lost, numbers would repeat, and the game would take a new payment for an old one.
        var receipt = new Receipt($"{Guid.NewGuid():N}", product, Finished: false);
        Save([.. all, receipt]);
        return receipt;
    }

    /// <summary>Marks a payment as delivered to the player.</summary>
    internal void Finish(string transaction) =>
        Save(all.ConvertAll(receipt => receipt.Transaction == transaction ? receipt with { Finished = true } : receipt));

    /// <summary>Saves the changed list, or restores the old file if that fails.</summary>
    void Save(List<Receipt> changed)
    {
        Write(changed);
        try { DataFolder.Current.FlushOrThrow(); }
        catch
        {
            Write(all);
            throw;
        }
        all = changed;
    }

    static void Write(List<Receipt> receipts) =>
        DataFolder.Current.WriteWithBackup(FileName, Json.Write(new Dictionary<string, object?> { ["receipts"] = receipts.ConvertAll(receipt => receipt.Serialize()) }));

    static List<Receipt> Load() => DataFolder.Current.ReadWithBackup(FileName, file => file.GetValueOrDefault("receipts") is List<object?>) is { } saved
        ? [.. saved.Extract<List<object?>>("receipts")?.OfType<Dictionary<string, object?>>().Select(receipt => new Receipt(receipt)) ?? []]
        : [];
}

/// <summary>A payment for a product, and whether the player has received the product.</summary>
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
