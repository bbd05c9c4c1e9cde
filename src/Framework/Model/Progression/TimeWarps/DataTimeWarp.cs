namespace Vrex;

/// <summary>Player's data for one time warp: how often it was used.</summary>
public class DataTimeWarp : Data, IAvailabilityCheck
{
    public DataTimeWarp(string id, IReference reference) : base(id, reference) { }

    public DataTimeWarp(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Number of times that the player has used the time warp.</summary>
    [Saved] public long Count { get; set; }

    public override ReferenceTimeWarp? Reference => base.Reference as ReferenceTimeWarp;

    /// <summary>Pays for the time warp and gives its earnings. Returns false if the player can't afford it.</summary>
    /// <param name="shown">Earnings that the shop has promised, which the player gets. Null to calculate them now.</param>
    public virtual bool Buy(IPayer payer, ReferencePrice? shown = null)
    {
        if (Reference is { } record && UnavailableReason(payer) is null && record.price.Pay(payer, null, 1)) return shown is null ? Reward(record.price, payer, 1) : Give(shown, payer);
        Log.Error($"Can't buy '{ReferenceId}'");
        return false;
    }

    public string? UnavailableReason(IPayer payer) => Reference?.reward.UnavailableReason(payer);

    /// <summary>Gives the earnings once, whatever the amount.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count) => Give(Reference?.reward, payer);

    bool Give(ReferencePrice? earnings, IPayer payer)
    {
        earnings?.Pay(payer, null, 1);
        Count++;
        Send();
        return true;
    }
}

/// <summary>Player's data for all time warps.</summary>
public class DataTimeWarps : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.TimeWarps;
    public override Data Create(IReference record) => new DataTimeWarp(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataTimeWarp(dictionary);
}
