using System.Globalization;
using System.Text.RegularExpressions;
using Vrex;

namespace Testing;

/// <summary>What the player has at some time: money, with what he is owed of it, and all things by their saved members.</summary>
sealed partial record Belongings(Dictionary<string, double> Money, Dictionary<string, string> Things)
{
    /// <summary>Counters, settings and what the game remembers of its guides: nobody earns them.</summary>
    static readonly ReferenceType[] bookkeeping =
        [ReferenceType.Resources, ReferenceType.Longs, ReferenceType.Bools, ReferenceType.Strings, ReferenceType.Tutorials, ReferenceType.Features, ReferenceType.GameEvents, ReferenceType.Tops, ReferenceType.Quests];

    internal static Belongings Now
    {
        get
        {
            var now = new Belongings([], []);
            if (MonoBehaviourBase.Profile is not ProfileBase { IsLoaded: true } profile) return now;
            // What is shown to the player has a picture.
            foreach (var resource in profile.GetDatas<DataResources>(ReferenceType.Resources)!.Items.OfType<DataResource>())
                if (resource.Reference!.Icon != "") now.Money[resource.ReferenceId] = resource.Value;
            foreach (var reward in MonoBehaviourBase.PendingRewards!.Items.OfType<DataPendingReward>().SelectMany(debt => debt.Rewards))
                if (now.Money.ContainsKey(reward.ResourceId)) now.Money[reward.ResourceId] += reward.amount;
            foreach (var collection in profile.Collections.Where(collection => !bookkeeping.Contains(collection.ReferenceType)))
                now.Note($"{collection.ReferenceType}", collection.Serialize()["items"]);
            return now;
        }
    }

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
            // Real numbers are times.
            case true or string and not "" or long and not 0: Things[path] = Convert.ToString(value, CultureInfo.InvariantCulture)!; break;
        }
    }
}

/// <summary>The frame in which the player's belongings change.</summary>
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
        // Coins that are picked up in play may go with its last seconds.
        Counts = money.Count + things.Count > (page is Page.GameMode or Page.Battle ? 1 : 0);
    }

    internal string Kind { get; }
    internal bool Counts { get; }

    internal IEnumerable<string> FaultsIn(Belongings now)
    {
        // The hero's stars become a new storey by themselves.
        var hasBought = now.Things.Keys.Except(after.Things.Keys).Any();
        foreach (var (id, had) in after.Money)
            if (now.Money[id] > had || (now.Money[id] < had && !hasBought)) yield return $"{had} {id} became {now.Money[id]}";
        foreach (var thing in things.Where(thing => now.Things.GetValueOrDefault(thing) != after.Things[thing]))
            yield return $"{thing} was {after.Things[thing]} and is {now.Things.GetValueOrDefault(thing, "gone")}";
    }

    [GeneratedRegex(" '.*'")]
    private static partial Regex Name();
}
