namespace Vrex;

/// <summary>Player's data for one loot box: number of openings, and openings for ads that are left.</summary>
public class DataLootBox : DataOffer
{
    public DataLootBox(string id, IReference reference) : base(id, reference) { }

    public DataLootBox(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Openings for ads that were available at the last count. Use <see cref="GetCount"/> for the present number.</summary>
    [Saved("count")] public double CountADS { get; set; }

    /// <summary>Id of a reward that was paid for but not given yet; empty if there is none.</summary>
    [Saved] public string Owed { get; private set; } = "";

    public override ReferenceLootBox? Reference => base.Reference as ReferenceLootBox;

    /// <summary>Returns how many times the box can be opened for ads now. Adds those that have become available since the last call.</summary>
    public double GetCount(IPayer payer)
    {
        if (Reference is not { } record || CountADS >= record.maxADS) return CountADS;
        var before = CountADS;
        var periods = record.resourceTimer.Count(payer);
        var gained = periods >= 1 ? periods : 0;
        CountADS = Math.Min(ExtensionMethods.Round(before + gained, 0), record.maxADS);
        if (gained > 0) record.resourceTimer.Update(payer);
        // Send only after a real change: listeners call this method again.
        if (CountADS != before) Send();
        return CountADS;
    }

    /// <summary>Pays for one opening, with resources or an ad. The caller gives the reward.</summary>
    /// <inheritdoc cref="DataTimeBonus.Buy"/>
    public virtual bool Buy(IPayer payer, bool ads, Action<bool>? callback) => BuySelf(payer, ads, callback);

    /// <summary>Pays for one opening at the box's own price, even in games that override <see cref="Buy"/>.</summary>
    /// <inheritdoc cref="DataTimeBonus.Buy"/>
    public bool BuySelf(IPayer payer, bool ads, Action<bool>? callback)
    {
        if (Reference is not { } record) return false;
        if (ads) return GetCount(payer) >= 1 && record.adsPrice.Pay(payer, watched => OnPay(record, watched, callback), 1);
        if (!record.price.Pay(payer, null, 1)) return false;
        AddBoughts(record.price.Id);
        return true;
    }

    /// <summary>Picks a random reward without giving it. Prefers rewards that are of use to the player now.</summary>
    public IPrice? GetReward()
    {
        if (Reference?.rewards is not { } rewards) return null;
        var useful = rewards.items.FindAll(reward => MonoBehaviourBase.Payer is { } payer && reward.UnavailableReason(payer) is null);
        return useful.PickByWeight(reward => reward.weight) ?? rewards.GetOne();
    }

    /// <summary>Picks a random reward and saves it as pending, so that the player gets it even if the game closes before.</summary>
    public IPrice? PickPendingReward()
    {
        var reward = GetReward();
        Owed = reward?.Id ?? "";
        Send();
        return reward;
    }

    /// <summary>Gives the pending reward, or a random one if an update has removed it.</summary>
    /// <returns>The reward, or null if none was pending.</returns>
    public IPrice? GivePendingReward(IPayer payer)
    {
        if (Owed == "") return null;
        var reward = Reference?.rewards.items.Find(reward => reward.Id == Owed) ?? GetReward();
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

/// <summary>Player's data for all loot boxes.</summary>
public class DataLootBoxes : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.LootBox;
    public override Data Create(IReference record) => new DataLootBox(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataLootBox(dictionary);
}
