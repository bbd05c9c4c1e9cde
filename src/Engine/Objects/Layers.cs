using System.Text.Json;

namespace Engine;

/// <summary>
/// The layers on which objects lie, as "layers.json" and after it "more-layers.json" name them, and which of them meet.
/// Cameras, rays and bodies choose by them. The first is that of every object that says nothing.
/// </summary>
public static class Layers
{
    public const int Most = 32;

    const string File = "layers", Addition = "more-layers";

    static Table? table;

    static Layers() => Game.Resetting += () => table = null;

    /// <summary>The number of the layer. An unknown name is reported, and stands for the first.</summary>
    public static int Named(string name)
    {
        if (Known.Names.IndexOf(name) is >= 0 and var layer) return layer;
        Log.Error($"There is no layer \"{name}\" in {File}.json.");
        return 0;
    }

    public static bool Exists(string name) => Known.Names.Contains(name);

    public static string NameOf(int layer) => Known.Names.ElementAtOrDefault(layer) ?? "";

    /// <summary>The layers whose colliders touch those of this one. Meeting is always mutual.</summary>
    public static LayerSet MetBy(int layer) => layer is >= 0 and < Most ? Known.Met[layer] : LayerSet.None;

    public static bool Meet(int first, int second) => MetBy(first).Has(second);

    internal static int Read(JsonElement name, Place place) => Known.Find(name.ToString(), place);

    /// <summary>One name, a list of names, or { "except": names }.</summary>
    internal static LayerSet ReadSet(JsonElement json, Place place) => json.ValueKind switch
    {
        JsonValueKind.Object when json.TryGetProperty("except", out var others) => ~ReadSet(others, place),
        JsonValueKind.Array => json.EnumerateArray().Aggregate(LayerSet.None, (set, name) => set | ReadSet(name, place)),
        _ => LayerSet.Of(Read(json, place)),
    };

    static Table Known => table ??= Load();

    static Table Load()
    {
        var loaded = new Table();
        if (Resources.Load<ContentData>(File) is { } data) loaded.Add(data.Read<Listing>(), data.Place);
        else loaded.Add(Listing.Plain, new(File));
        if (Resources.Load<ContentData>(Addition) is { } more) loaded.Add(more.Read<Listing>(), more.Place);
        return loaded;
    }

    /// <summary>What the file says.</summary>
    sealed class Listing
    {
        internal static Listing Plain => new() { meet = { ["Default"] = ["Default"] } };

        public List<string> names = ["Default"];
        public Dictionary<string, string[]> meet = [];
    }

    sealed class Table
    {
        internal List<string> Names { get; private set; } = [];
        internal LayerSet[] Met { get; } = new LayerSet[Most];

        internal void Add(Listing listing, Place place)
        {
            string[] all = [.. Names.Union(listing.names)];
            if (all.Length > Most) Log.Error($"{place.In("names")}: there is room for {Most} layers only.");
            Names = [.. all.Take(Most)];
            foreach (var (name, others) in listing.meet)
                foreach (var other in others)
                    try { Join(Find(name, place.In("meet")), Find(other, place.In("meet").In(name))); }
                    catch (ContentException error) { Log.Error(error.Message); }
        }

        internal int Find(string name, Place place) => Names.IndexOf(name) is >= 0 and var layer ? layer
            : throw new ContentException(place, $"there is no layer \"{name}\", but {string.Join(", ", Names)}.");

        void Join(int first, int second)
        {
            Met[first] |= LayerSet.Of(second);
            Met[second] |= LayerSet.Of(first);
        }
    }
}

/// <summary>Some of the layers, one bit for each.</summary>
public readonly record struct LayerSet(uint Bits)
{
    public static LayerSet None => default;
    public static LayerSet All => new(uint.MaxValue);

    public static LayerSet Of(int layer) => new(layer is >= 0 and < Layers.Most ? 1u << layer : 0);

    public static LayerSet Of(params ReadOnlySpan<string> names)
    {
        var set = None;
        foreach (var name in names) set |= Of(Layers.Named(name));
        return set;
    }

    public bool Has(int layer) => (Bits & Of(layer).Bits) != 0;

    public static LayerSet operator |(LayerSet a, LayerSet b) => new(a.Bits | b.Bits);
    public static LayerSet operator &(LayerSet a, LayerSet b) => new(a.Bits & b.Bits);
    public static LayerSet operator ~(LayerSet set) => new(~set.Bits);
}
