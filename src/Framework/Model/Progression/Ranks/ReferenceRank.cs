using System.Globalization;

namespace Vrex;

/// <summary>A rank of the player, with what reaching it brings.</summary>
public class ReferenceRank : Reference, IRank, IDerived
{
    const string Category = "level_up";

    /// <summary>Counted from 1.</summary>
    public long level = 1;

    /// <summary>The experience at which the rank begins.</summary>
    public double exp = -1;

    public List<ReferenceRewardUniversal> rewardResources = [];
    public ReferenceRewardSlot? referenceRewardSlot;
    public ReferenceRewardSpawn? referenceRewardSpawn;

    ReferencePrices? rewards;

    public ReferenceRank() => type = ReferenceType.Ranks;

    public Action? OnUpdate { get; set; }
    public Picture? IconSprite { get; set; }
    public Clamper? Expa { get; set; }
    public double Cost => exp;
    public long Level { get => level; set => level = value; }

    /// <summary>The level, where the rank has no other name.</summary>
    public override string Name { get => name == "" ? level.ToString(CultureInfo.InvariantCulture) : name; set => name = value; }

    /// <summary>What there is an amount of: first the resources, then cells and lane places.</summary>
    public ReferencePrices Rewards => rewards ??= new() { items = [.. All.Where(reward => reward.amount != 0)] };

    ReferenceCollection IRank.Rewards => Rewards;

    IEnumerable<ReferencePrice> All
    {
        get
        {
            foreach (var reward in rewardResources)
                if (reward.resourceId != "") yield return reward;
            if (referenceRewardSlot is not null) yield return referenceRewardSlot;
            if (referenceRewardSpawn is not null) yield return referenceRewardSpawn;
        }
    }

    public bool Reward(IPayer payer) => Rewards.Pay(payer);

    /// <summary>The rank after this one, with the same rewards. Its cost is whole, and may be too large for any whole number type.</summary>
    public ReferenceRank Next(double growth) => new()
    {
        id = IdOf(level + 1),
        order = order + 1,
        level = level + 1,
        exp = Math.Truncate(exp * growth),
        icon = icon,
        prefab = prefab,
        rewardResources = rewardResources,
        referenceRewardSlot = referenceRewardSlot,
        referenceRewardSpawn = referenceRewardSpawn,
    };

    public void Derive()
    {
        if (id == "") id = IdOf(level);
        foreach (var reward in All)
            if (reward.category == "") reward.category = Category;
    }

    static string IdOf(long level) => $"ranks.00{level}";

    /// <summary>Gold and gems always have a line, so that whoever edits a rank need only fill in the amount.</summary>
    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["level"] = level,
        ["cost"] = exp,
        ["rewards"] = new ReferencePrices { items = [.. LineFor("gold"), .. LineFor("gems"), .. All] }.Serialize(),
    };

    /// <summary>Lines without an amount are no rewards.</summary>
    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        level = dictionary.Extract<long>("level");
        exp = dictionary.Extract<double>("cost");
        // Line by line: a collection would keep only the last one of each id.
        var lines = dictionary.Extract<Dictionary<string, object?>>("rewards").Extract<List<object?>>("items") ?? [];
        var all = lines.OfType<Dictionary<string, object?>>().Select(new ReferencePrices().CreateItem).ToList();
        rewardResources = [];
        foreach (var reward in all.OfType<ReferenceRewardUniversal>()) Take(reward);
        referenceRewardSlot = all.OfType<ReferenceRewardSlot>().LastOrDefault();
        referenceRewardSpawn = all.OfType<ReferenceRewardSpawn>().LastOrDefault();
        rewards = null;
        Derive();
    }

    /// <summary>A later line replaces an earlier one of its id, if it gives something.</summary>
    void Take(ReferenceRewardUniversal reward)
    {
        var earlier = reward.id == "" ? -1 : rewardResources.FindIndex(taken => taken.id == reward.id);
        if (earlier >= 0 && reward.amount > 0) (rewardResources[earlier], reward.category) = (reward, Category);
        else if (reward.amount != 0) rewardResources.Add(reward);
    }

    ReferencePrice[] LineFor(string resource) => rewardResources.Exists(reward => reward.resourceId == "resources." + resource)
        ? []
        : [new ReferenceRewardUniversal { id = $"{id}.rewardResources.{resource}", resourceId = "resources." + resource }];
}

/// <summary>The ranks, from the first. Where only two or three are given, the others follow from them.</summary>
public class ReferenceRanks : ReferenceList<ReferenceRank>
{
    const int Full = 100;

    /// <summary>How much more each generated rank costs than the one before.</summary>
    public double coeff = 1.1;

    /// <summary>Taken off the cost of every rank but the first once all are generated.</summary>
    public int startError;

    /// <summary>Generates the ranks that are missing.</summary>
    public void Complete()
    {
        if (items.Count is not (2 or 3)) return;
        var all = new List<ReferenceRank>(items);
        while (all.Count < Full) all.Add(all[^1].Next(coeff));
        foreach (var rank in all.Skip(1)) rank.exp -= startError;
        Save([.. all]);
    }
}
