using System.Globalization;
using System.Text.RegularExpressions;
using Vrex;

namespace Testing;

/// <summary>What the player owns at one moment. Used to find out whether anything was gained, spent or lost.</summary>
/// <param name="Money">Amount of each resource that is shown to the player, including rewards that are still to be paid out.</param>
/// <param name="Things">Saved value of every other item's properties, by a path such as "Units 'units.5 3' count".</param>
sealed partial record Belongings(Dictionary<string, double> Money, Dictionary<string, string> Things)
{
    /// <summary>Types of record that are left out because the player does not earn them: counters, settings and tutorial progress.</summary>
    static readonly ReferenceType[] bookkeeping =
        [ReferenceType.Resources, ReferenceType.Longs, ReferenceType.Bools, ReferenceType.Strings, ReferenceType.Tutorials, ReferenceType.Features, ReferenceType.GameEvents, ReferenceType.Tops, ReferenceType.Quests];

    /// <summary>What the player owns now. Empty while no profile is loaded.</summary>
    internal static Belongings Now
    {
        get
        {
            var now = new Belongings([], []);
            if (MonoBehaviourBase.Profile is not ProfileBase { IsLoaded: true } profile) return now;
            // Resources without a picture are never shown to the player.
            foreach (var resource in profile.GetDatas<DataResources>(ReferenceType.Resources)!.Items.OfType<DataResource>())
                if (resource.Reference!.Icon != "") now.Money[resource.ReferenceId] = resource.Value;
            foreach (var reward in MonoBehaviourBase.PendingRewards!.Items.OfType<DataPendingReward>().SelectMany(debt => debt.Rewards))
                if (now.Money.ContainsKey(reward.ResourceId)) now.Money[reward.ResourceId] += reward.amount;
            foreach (var collection in profile.Collections.Where(collection => !bookkeeping.Contains(collection.ReferenceType)))
                now.Note($"{collection.ReferenceType}", collection.Serialize()["items"]);
            return now;
        }
    }

    /// <summary>Adds all values in a saved structure to <see cref="Things"/>.</summary>
    void Note(string path, object? value)
    {
        switch (value)
        {
            case Dictionary<string, object?> form:
                var record = form.GetValueOrDefault("refId") is string id ? $" '{id} {form["id"]}'" : "";
                foreach (var (key, part) in form)
                    if (key is not ("id" or "refId" or "type")) Note($"{path}{record} {key}", part);
                break;
            case List<object?> items:
                foreach (var item in items) Note(path, item);
                break;
            // Numbers with decimals are left out, since they are times.
            case true or string and not "" or long and not 0: Things[path] = Convert.ToString(value, CultureInfo.InvariantCulture)!; break;
        }
    }
}

/// <summary>A frame in which the player gained or spent something.</summary>
sealed partial class Moment
{
    readonly Belongings after;
    readonly List<string> money, things;

    internal Moment(Belongings before, Belongings after, Page page)
    {
        this.after = after;
        money = [.. after.Money.Keys.Where(id => before.Money.TryGetValue(id, out var had) && had != after.Money[id])];
        things = [.. after.Things.Keys.Where(thing => before.Things.GetValueOrDefault(thing) != after.Things[thing])];
        var changes = money.Select(id => $"{id} {(after.Money[id] > before.Money[id] ? "gained" : "spent")}").Concat(things.Select(thing => Name().Replace(thing, ""))).Distinct();
        Kind = $"{string.Join(", ", changes)} on page {page}";
        // A crash may cost the coins picked up in the last seconds of play. A prize that a wheel still owes is given at the next start.
        Counts = money.Count + things.Count > (page is Page.GameMode or Page.Battle ? 1 : 0) && !after.Things.Keys.Any(thing => thing.EndsWith(" owed"));
    }

    /// <summary>What changed and on which page. Equal for two moments of the same kind, whatever the amounts.</summary>
    internal string Kind { get; }

    /// <summary>Whether the game must have saved the change at once. Single coins picked up during play need not be.</summary>
    internal bool Counts { get; }

    /// <summary>Compares what the player owns after a restart with this moment. Returns a sentence for each thing that is missing or was given twice.</summary>
    internal IEnumerable<string> FaultsIn(Belongings now)
    {
        // In one game, stars are exchanged for a building automatically. So money may shrink if a new thing has appeared.
        var hasBought = now.Things.Keys.Except(after.Things.Keys).Any();
        foreach (var (id, had) in after.Money)
            if (now.Money[id] > had || (now.Money[id] < had && !hasBought)) yield return $"{had} {id} became {now.Money[id]}";
        foreach (var thing in things.Where(thing => now.Things.GetValueOrDefault(thing) != after.Things[thing]))
            yield return $"{thing} was {after.Things[thing]} and is {now.Things.GetValueOrDefault(thing, "gone")}";
    }

    [GeneratedRegex(" '.*'")]
    private static partial Regex Name();
}
