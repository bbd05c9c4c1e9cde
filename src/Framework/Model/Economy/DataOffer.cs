namespace Vrex;

/// <summary>Something that can be bought again and again. Remembers how often each of its prices was paid.</summary>
public abstract class DataOffer : Data
{
    protected DataOffer(string id, IReference reference) : base(id, reference) { }

    protected DataOffer(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>By the id of the price.</summary>
    [Saved] public Dictionary<string, long> Boughts { get; set; } = [];

    public void AddBoughts(string priceId)
    {
        Boughts[priceId] = Boughts.GetValueOrDefault(priceId) + 1;
        Send();
    }
}
