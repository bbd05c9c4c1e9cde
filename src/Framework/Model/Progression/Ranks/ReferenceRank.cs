using System.Globalization;

namespace Vrex;

/// <summary>Rank of the player, with the rewards for reaching it.</summary>
public class ReferenceRank : Reference, IRank, ILoadListener
{
    const string Category = "level_up";

    /// <summary>Number of the rank, from 1.</summary>
    [Saved] public long Level { get; set; } = 1;

    /// <summary>Experience that is needed for the rank.</summary>
    [Saved("cost")] public double exp = -1;

    /// <summary>Resources that the player gets for reaching the rank.</summary>
    public List<ReferenceRewardUniversal> rewardResources = [];

    /// <summary>Board cells that the player gets for reaching the rank, or null.</summary>
    public ReferenceRewardSlot? referenceRewardSlot;

    /// <summary>Lane places that the player gets for reaching the rank, or null.</summary>
    public ReferenceRewardSpawn? referenceRewardSpawn;

    ReferencePrices? rewards;

    /// <summary>Factor from this rank's cost to the cost of a rank that is generated from it.</summary>
    double coeff = 1;

    public ReferenceRank() => type = ReferenceType.Ranks;

    public Action? OnUpdate { get; set; }
    public Picture? IconSprite { get; set; }

    /// <summary>Player's experience on the way from this rank to the next.</summary>
    public Clamper? Expa { get; set; }
    public double Cost => exp;

    /// <summary>Name of the rank, or its number if it has no name.</summary>
    public override string Name { get => name == "" ? Level.ToString(CultureInfo.InvariantCulture) : name; set => name = value; }

    /// <summary>Rewards for reaching the rank that have an amount: first resources, then board cells and lane places.</summary>
    public ReferencePrices Rewards => rewards ??= new() { items = [.. All.Where(reward => reward.amount != 0)] };

    ReferenceCollection IRank.Rewards => Rewards;

    IEnumerable<ReferencePrice> All => [.. Goods, .. Places];
    IEnumerable<ReferencePrice> Goods => rewardResources.Where(reward => reward.ResourceId != "");
    IEnumerable<ReferencePrice> Places => new ReferencePrice?[] { referenceRewardSlot, referenceRewardSpawn }.OfType<ReferencePrice>();

    /// <summary>Gives the rewards for reaching the rank.</summary>
    public bool Reward(IPayer payer) => Rewards.Pay(payer);

    /// <summary>Creates the rank after the right one, with the same rewards. The cost is a whole number, but can be too large for a long.</summary>
    public static ReferenceRank operator +(ReferenceRank left, ReferenceRank right)
    {
        var next = right.Clone();
        next.SetLevel(right.Level + 1);
        next.id = IdOf(next.Level);
        next.Order = right.Order + 1;
        next.exp = Math.Truncate(right.exp * right.coeff);
        return next;
    }

    /// <summary>Returns an independent copy of what is saved.</summary>
    public ReferenceRank Clone()
    {
        var clone = new ReferenceRank();
        clone.Deserealize(Serialize());
        return clone;
    }

    /// <summary>Sets the number of the rank, and uses the number as its name.</summary>
    public void SetLevel(long level) => (Level, name) = (level, level.ToString(CultureInfo.InvariantCulture));

    /// <summary>Sets the factor from the cost of this rank to the cost of the next one. Only used if the next rank is generated.</summary>
    public void SetCoeff(double coeff) => this.coeff = coeff;

    public void OnLoaded()
    {
        if (id == "") id = IdOf(Level);
        foreach (var reward in All)
            if (reward.category == "") reward.category = Category;
    }

    static string IdOf(long level) => $"ranks.00{level}";

    /// <summary>Returns the dictionary form. It always contains gold and gems, so that editors only have to enter the amounts.</summary>
    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["rewards"] = new ReferencePrices { items = [.. LineFor("gold"), .. Goods, .. LineFor("gems"), .. Places] }.Serialize(),
    };

    /// <summary>Reads the dictionary form. Rewards without an amount are left out.</summary>
    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        // Read the rewards one by one: a collection would keep only the last one of each id.
        var lines = dictionary.Extract<Dictionary<string, object?>>("rewards").Extract<List<object?>>("items") ?? [];
        var all = lines.OfType<Dictionary<string, object?>>().Select(new ReferencePrices().CreateItem).ToList();
        rewardResources = [];
        foreach (var reward in all.OfType<ReferenceRewardUniversal>()) Take(reward);
        referenceRewardSlot = all.OfType<ReferenceRewardSlot>().LastOrDefault();
        referenceRewardSpawn = all.OfType<ReferenceRewardSpawn>().LastOrDefault();
        rewards = null;
        OnLoaded();
    }

    /// <summary>Adds a reward. If it has an amount, it replaces an earlier reward with the same id.</summary>
    void Take(ReferenceRewardUniversal reward)
    {
        var earlier = reward.id == "" ? -1 : rewardResources.FindIndex(taken => taken.id == reward.id);
        if (earlier >= 0 && reward.amount > 0) (rewardResources[earlier], reward.category) = (reward, Category);
        else if (reward.amount != 0) rewardResources.Add(reward);
    }

    /// <summary>Returns a reward without an amount for a resource that the rank does not give, otherwise nothing.</summary>
    ReferencePrice[] LineFor(string resource) => rewardResources.Exists(reward => reward.ResourceId == "resources." + resource)
        ? []
        : [new ReferenceRewardUniversal { id = $"{id}.rewardResources.{resource}", ResourceId = "resources." + resource }];
}

/// <summary>All ranks, from the first one. If only two or three are listed, the others are generated from them.</summary>
public class ReferenceRanks : ReferenceList<ReferenceRank>
{
    /// <summary>Number of ranks after the missing ones have been generated.</summary>
    const int Full = 100;

    /// <summary>Factor by which each generated rank costs more than the one before.</summary>
    public double Coeff { get; set; } = 1.1;

    /// <summary>Experience that is subtracted from the cost of all ranks except the first, after the missing ones have been generated.</summary>
    public int StartError { get; set; }

    /// <summary>Generates the missing ranks if only two or three are listed.</summary>
    public void Complete()
    {
        if (items.Count is not (2 or 3)) return;
        var all = new List<ReferenceRank>(items);
        while (all.Count < Full)
        {
            all[^1].SetCoeff(Coeff);
            all.Add(all[^2] + all[^1]);
        }
        foreach (var rank in all.Skip(1)) rank.exp -= StartError;
        Save([.. all]);
    }
}
