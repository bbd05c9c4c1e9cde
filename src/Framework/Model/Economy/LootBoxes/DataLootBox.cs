namespace Vrex;

/// <summary>How often the player opened a box, and how often an ad will open it now.</summary>
public class DataLootBox : DataOffer
{
    public DataLootBox(string id, IReference reference) : base(id, reference) { }

    public DataLootBox(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>The openings for ads as they were last counted; <see cref="GetCount"/> says how many there are now.</summary>
    [Saved("count")] public double CountADS { get; set; }

    /// <summary>The id of a reward that is paid for, but not yet given; empty for none.</summary>
    [Saved] public string Owed { get; private set; } = "";

    public override ReferenceLootBox? Reference => base.Reference as ReferenceLootBox;

    /// <summary>Counts the openings for ads that have come in the meantime.</summary>
    public double GetCount(IPayer payer)
    {
        if (Reference is not { } record || CountADS >= record.maxADS) return CountADS;
        var before = CountADS;
        var periods = record.resourceTimer.Count(payer);
        var gained = periods >= 1 ? periods : 0;
        CountADS = Math.Min(ExtensionMethods.Round(before + gained, 0), record.maxADS);
        if (gained > 0) record.resourceTimer.Update(payer);
        // Whoever hears of a change asks again, so there must be one.
        if (CountADS != before) Send();
        return CountADS;
    }

    /// <summary>Pays for an opening. The reward is the caller's next step.</summary>
    /// <inheritdoc cref="DataTimeBonus.Buy"/>
    public virtual bool Buy(IPayer payer, bool ads, Action<bool>? callback) => BuySelf(payer, ads, callback);

    /// <summary>Pays this box's own price, whatever a game makes of <see cref="Buy"/>.</summary>
    public bool BuySelf(IPayer payer, bool ads, Action<bool>? callback)
    {
        if (Reference is not { } record) return false;
        if (ads) return GetCount(payer) >= 1 && record.adsPrice.Pay(payer, watched => OnPay(record, watched, callback), 1);
        if (!record.price.Pay(payer, null, 1)) return false;
        AddBoughts(record.price.Id);
        return true;
    }

    /// <summary>Picks what is in the box, without giving it: something that does the player good, if there is any.</summary>
    public IPrice? GetReward()
    {
        if (Reference?.rewards is not { } rewards) return null;
        var useful = rewards.items.FindAll(reward => MonoBehaviourBase.Payer is { } payer && reward.UnavailableReason(payer) is null);
        return useful.PickByWeight(reward => reward.weight) ?? rewards.GetOne();
    }

    /// <summary>Picks what is in the box, and owes it to the player until it is given, whatever happens to the program meanwhile.</summary>
    public IPrice? PickPendingReward()
    {
        var reward = GetReward();
        Owed = reward?.Id ?? "";
        Send();
        return reward;
    }

    /// <summary>Gives what is owed.</summary>
    /// <returns>The reward, or nothing if none is owed.</returns>
    public IPrice? GivePendingReward(IPayer payer)
    {
        if (Owed == "") return null;
        var reward = Reference?.rewards.items.Find(reward => reward.Id == Owed);
        Owed = "";
        reward?.Pay(payer, null, 1);
        Send();
        return reward;
    }

    void OnPay(ReferenceLootBox record, bool watched, Action<bool>? callback)
    {
        callback?.Invoke(watched);
        if (!watched) return;
        CountADS--;
        AddBoughts(record.adsPrice.Id);
    }
}

/// <summary>What the player has of all boxes.</summary>
public class DataLootBoxes : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.LootBox;
    public override Data Create(IReference record) => new DataLootBox(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataLootBox(dictionary);
}
