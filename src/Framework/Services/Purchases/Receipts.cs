namespace Vrex;

/// <summary>The receipts of the test store. Each change is safe on the disk when the call returns, or throws and is none.</summary>
sealed class Receipts
{
    const string FileName = "receipts.json";

    List<Receipt> all = Load();

    internal IReadOnlyList<Receipt> All => all;

    internal Receipt Add(string product)
    {
        // No number in turn: one could come again after the file was lost, while the game still remembers it.
        var receipt = new Receipt($"{Guid.NewGuid():N}", product, Finished: false);
        Save([.. all, receipt]);
        return receipt;
    }

    internal void Finish(string transaction) =>
        Save(all.ConvertAll(receipt => receipt.Transaction == transaction ? receipt with { Finished = true } : receipt));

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
