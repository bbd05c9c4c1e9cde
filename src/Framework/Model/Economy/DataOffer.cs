namespace Vrex;

/// <summary>Base class for offers that can be bought repeatedly. Counts the purchases at each price.</summary>
public abstract class DataOffer : Data
{
    protected DataOffer(string id, IReference reference) : base(id, reference) { }

    protected DataOffer(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Number of purchases by the id of the price.</summary>
    [Saved] public Dictionary<string, long> Boughts { get; set; } = [];

    /// <summary>Counts one purchase at the given price.</summary>
    public void AddBoughts(string priceId)
    {
        Boughts[priceId] = Boughts.GetValueOrDefault(priceId) + 1;
        Send();
    }
}
