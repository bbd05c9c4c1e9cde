using System.Globalization;

namespace Vrex;

/// <summary>A rank of the player, with what reaching it brings.</summary>
public class ReferenceRank : Reference, IRank, ILoadListener
{
    const string Category = "level_up";

    /// <summary>Counted from 1.</summary>
    [Saved] public long Level { get; set; } = 1;

    /// <summary>The experience at which the rank begins.</summary>
    [Saved("cost")] public double exp = -1;

    public List<ReferenceRewardUniversal> rewardResources = [];
    public ReferenceRewardSlot? referenceRewardSlot;
    public ReferenceRewardSpawn? referenceRewardSpawn;

    ReferencePrices? rewards;

    /// <summary>How many times as much the rank costs that is made from this one.</summary>
    double coeff = 1;

    public ReferenceRank() => type = ReferenceType.Ranks;

    public Action? OnUpdate { get; set; }
    public Picture? IconSprite { get; set; }
    public Clamper? Expa { get; set; }
    public double Cost => exp;

    /// <summary>The level, where the rank has no other name.</summary>
    public override string Name { get => name == "" ? Level.ToString(CultureInfo.InvariantCulture) : name; set => name = value; }

    /// <summary>What there is an amount of: first the resources, then cells and lane places.</summary>
    public ReferencePrices Rewards => rewards ??= new() { items = [.. All.Where(reward => reward.amount != 0)] };

    ReferenceCollection IRank.Rewards => Rewards;

    IEnumerable<ReferencePrice> All => [.. Goods, .. Places];
    IEnumerable<ReferencePrice> Goods => rewardResources.Where(reward => reward.ResourceId != "");
    IEnumerable<ReferencePrice> Places => new ReferencePrice?[] { referenceRewardSlot, referenceRewardSpawn }.OfType<ReferencePrice>();

    public bool Reward(IPayer payer) => Rewards.Pay(payer);

    /// <summary>The rank after the right one, with the same rewards. Its cost is whole, and may be too large for any whole number type.</summary>
    public static ReferenceRank operator +(ReferenceRank left, ReferenceRank right)
    {
        var next = right.Clone();
        next.SetLevel(right.Level + 1);
        next.id = IdOf(next.Level);
        next.Order = right.Order + 1;
        next.exp = Math.Truncate(right.exp * right.coeff);
        return next;
    }

    public ReferenceRank Clone()
    {
        var clone = new ReferenceRank();
        clone.Deserealize(Serialize());
        return clone;
    }

    /// <summary>Names the rank after it too.</summary>
    public void SetLevel(long level) => (Level, name) = (level, level.ToString(CultureInfo.InvariantCulture));

    public void SetCoeff(double coeff) => this.coeff = coeff;

    public void OnLoaded()
    {
        if (id == "") id = IdOf(Level);
        foreach (var reward in All)
            if (reward.category == "") reward.category = Category;
    }

    static string IdOf(long level) => $"ranks.00{level}";

    /// <summary>Gold and gems always have a line, so that whoever edits a rank need only fill in the amount.</summary>
    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["rewards"] = new ReferencePrices { items = [.. LineFor("gold"), .. Goods, .. LineFor("gems"), .. Places] }.Serialize(),
    };

    /// <summary>Lines without an amount are no rewards.</summary>
    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        // Line by line: a collection would keep only the last one of each id.
        var lines = dictionary.Extract<Dictionary<string, object?>>("rewards").Extract<List<object?>>("items") ?? [];
        var all = lines.OfType<Dictionary<string, object?>>().Select(new ReferencePrices().CreateItem).ToList();
        rewardResources = [];
        foreach (var reward in all.OfType<ReferenceRewardUniversal>()) Take(reward);
        referenceRewardSlot = all.OfType<ReferenceRewardSlot>().LastOrDefault();
        referenceRewardSpawn = all.OfType<ReferenceRewardSpawn>().LastOrDefault();
        rewards = null;
        OnLoaded();
    }

    /// <summary>A later line replaces an earlier one of its id, if it gives something.</summary>
    void Take(ReferenceRewardUniversal reward)
    {
        var earlier = reward.id == "" ? -1 : rewardResources.FindIndex(taken => taken.id == reward.id);
        if (earlier >= 0 && reward.amount > 0) (rewardResources[earlier], reward.category) = (reward, Category);
        else if (reward.amount != 0) rewardResources.Add(reward);
    }

    ReferencePrice[] LineFor(string resource) => rewardResources.Exists(reward => reward.ResourceId == "resources." + resource)
        ? []
        : [new ReferenceRewardUniversal { id = $"{id}.rewardResources.{resource}", ResourceId = "resources." + resource }];
}

/// <summary>The ranks, from the first. Where only two or three are given, the others follow from them.</summary>
public class ReferenceRanks : ReferenceList<ReferenceRank>
{
    const int Full = 100;

    /// <summary>How much more each generated rank costs than the one before.</summary>
    public double Coeff { get; set; } = 1.1;

    /// <summary>Taken off the cost of every rank but the first once all are generated.</summary>
    public int StartError { get; set; }

    /// <summary>Generates the ranks that are missing.</summary>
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
