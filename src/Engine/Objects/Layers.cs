using System.Text.Json;

namespace Engine;

/// <summary>
/// The collision layers, read from "layers.json" and "more-layers.json", and which of them collide. Cameras,
/// ray casts and bodies select objects by layer. An object without a layer in its file is on layer 0.
/// </summary>
public static class Layers
{
    public const int MaxCount = 32;

    const string File = "layers", Addition = "more-layers";

    static Table? table;

    static Layers() => Game.Resetting += () => table = null;

    /// <summary>Returns the number of the layer with this name. An unknown name is logged as an error and gives 0.</summary>
    public static int Named(string name)
    {
        if (Known.Names.IndexOf(name) is >= 0 and var layer) return layer;
        Log.Error($"There is no layer \"{name}\" in {File}.json.");
        return 0;
    }

    public static bool Exists(string name) => Known.Names.Contains(name);

    /// <summary>Returns the name of a layer, or an empty text if the number is unknown.</summary>
    public static string NameOf(int layer) => Known.Names.ElementAtOrDefault(layer) ?? "";

    /// <summary>Returns the layers that collide with a layer. Collision is always mutual.</summary>
    public static LayerMask CollidingWith(int layer) => layer is >= 0 and < MaxCount ? Known.Colliding[layer] : LayerMask.None;

    public static bool CanCollide(int first, int second) => CollidingWith(first).Has(second);

    /// <summary>Returns the number of the layer that a content file names. Throws a <see cref="ContentException"/> if there is none.</summary>
    internal static int Read(JsonElement name, SourceLocation sourceLocation) => Known.Find(name.ToString(), sourceLocation);

    /// <summary>Reads a set of layers from JSON: one name, a list of names, or { "except": names }.</summary>
    internal static LayerMask ReadSet(JsonElement json, SourceLocation sourceLocation) => json.ValueKind switch
    {
        JsonValueKind.Object when json.TryGetProperty("except", out var others) => ~ReadSet(others, sourceLocation),
        JsonValueKind.Array => json.EnumerateArray().Aggregate(LayerMask.None, (set, name) => set | ReadSet(name, sourceLocation)),
        _ => LayerMask.Of(Read(json, sourceLocation)),
    };

    static Table Known => table ??= Load();

    static Table Load()
    {
        var loaded = new Table();
        if (Resources.Load<ContentData>(File) is { } data) loaded.Add(data.Read<LayerConfig>(), data.Location);
        else loaded.Add(LayerConfig.Plain, new(File));
        if (Resources.Load<ContentData>(Addition) is { } more) loaded.Add(more.Read<LayerConfig>(), more.Location);
        return loaded;
    }

    /// <summary>The contents of a layer file: the names of the layers, and for each the names of those that collide with it.</summary>
    sealed class LayerConfig
    {
        internal static LayerConfig Plain => new() { collisions = { ["Default"] = ["Default"] } };

        public List<string> names = ["Default"];
        public Dictionary<string, string[]> collisions = [];
    }

    sealed class Table
    {
        /// <summary>Names of the layers. The index of a name is the layer's number.</summary>
        internal List<string> Names { get; private set; } = [];

        /// <summary>For each layer number, the layers that collide with that layer.</summary>
        internal LayerMask[] Colliding { get; } = new LayerMask[MaxCount];

        internal void Add(LayerConfig layerConfig, SourceLocation sourceLocation)
        {
            string[] all = [.. Names.Union(layerConfig.names)];
            if (all.Length > MaxCount) Log.Error($"{sourceLocation.Property("names")}: there is room for {MaxCount} layers only.");
            Names = [.. all.Take(MaxCount)];
            sourceLocation = sourceLocation.Property(nameof(layerConfig.collisions));
            foreach (var (name, others) in layerConfig.collisions)
                foreach (var other in others)
                    try { Join(Find(name, sourceLocation), Find(other, sourceLocation.Property(name))); }
                    catch (ContentException error) { Log.Error(error.Message); }
        }

        internal int Find(string name, SourceLocation sourceLocation) => Names.IndexOf(name) is >= 0 and var layer ? layer
            : throw new ContentException(sourceLocation, $"there is no layer \"{name}\", but {string.Join(", ", Names)}.");

        void Join(int first, int second)
        {
            Colliding[first] |= LayerMask.Of(second);
            Colliding[second] |= LayerMask.Of(first);
        }
    }
}

/// <summary>A set of layers, with one bit for each.</summary>
public readonly record struct LayerMask(uint Bits)
{
    public static LayerMask None => default;
    public static LayerMask All => new(uint.MaxValue);

    public static LayerMask Of(int layer) => new(layer is >= 0 and < Layers.MaxCount ? 1u << layer : 0);

    public static LayerMask Of(params ReadOnlySpan<string> names)
    {
        var set = None;
        foreach (var name in names) set |= Of(Layers.Named(name));
        return set;
    }

    public bool Has(int layer) => (Bits & Of(layer).Bits) != 0;

    public static LayerMask operator |(LayerMask a, LayerMask b) => new(a.Bits | b.Bits);
    public static LayerMask operator &(LayerMask a, LayerMask b) => new(a.Bits & b.Bits);
    public static LayerMask operator ~(LayerMask set) => new(~set.Bits);
}
