/*
 * Converts a rank to and from its dictionary form. Serialize puts the rewards into one price list,
 * and Deserealize splits that list by type into the separate fields again, then calls Derive.
 */
namespace Vrex;

public partial class ReferenceRank
{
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
        var all = new ReferencePrices(dictionary.Extract<Dictionary<string, object?>>("rewards")).items;
        rewardResources = [.. all.OfType<ReferenceRewardUniversal>().Where(reward => reward.amount != 0)];
        // The last line of this type wins; without one the field becomes null.
        referenceRewardSlot = all.OfType<ReferenceRewardSlot>().LastOrDefault();
        referenceRewardSpawn = all.OfType<ReferenceRewardSpawn>().LastOrDefault();
        // Drops the cached list, which would otherwise still hold the rewards from before the
        // read.
        rewards = null;
        Derive();
    }

    /// <summary>
    /// Empty if the rank already gives the resource, so that it is not listed twice: with gold
    /// only, just gems gets a line.
    /// </summary>
    ReferencePrice[] LineFor(string resource) => rewardResources.Exists(reward => reward.resourceId == "resources." + resource)
        ? []
        : [new ReferenceRewardUniversal { id = $"{id}.rewardResources.{resource}", resourceId = "resources." + resource }];
}
