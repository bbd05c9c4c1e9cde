using System.Text.Json;

namespace Engine;

/// <summary>One object of a template. In the content file, lower-case keys describe the object, and capitalised ones are its components.</summary>
sealed class TemplateNode
{
    /// <summary>Largest number of objects in a template. Templates that use one another several times could otherwise fill the memory with a few lines.</summary>
    const int MostObjects = 20_000;

    /// <summary>Identifies the content file of a value. Paths in the file start from the object that the file describes.</summary>
    internal sealed class Source
    {
        double objects;

        /// <summary>Whether all templates that the file uses could be read. Otherwise, objects can be missing through no fault of the file.</summary>
        internal bool IsComplete { get; set; } = true;

        /// <summary>Counts the objects that the file creates. Throws an exception if there are too many.</summary>
        internal void Add(double more)
        {
            objects += more;
            if (objects > MostObjects) throw new InvalidDataException($"it has more than {MostObjects} objects.");
        }
    }

    internal string Name { get; private set; } = "";
    internal bool IsActive { get; private set; } = true;
    internal string Tag { get; private set; } = "";
    internal int Layer { get; private set; }
    internal Placement Placement { get; private set; } = new();

    /// <summary>What differs from the placement in an upright and in a wide window.</summary>
    internal (LayoutVariant Upright, LayoutVariant Wide) Variants => variants ??= (Variant("upright"), Variant("wide"));
    (LayoutVariant, LayoutVariant)? variants;

    /// <summary>The values of "upright" and "wide", in the order of reading. They are kept, because a later "rect" changes what they don't name.</summary>
    List<(string Shape, JsonElement Json, SourceLocation Location)> Changes { get; init; } = [];

    /// <summary>Positions at which the object is created several times, relative to its own; null if it is created once.</summary>
    internal float[][]? Copies { get; private set; }

    internal List<ComponentTemplate> Components { get; private init; } = [];
    internal List<TemplateNode> Children { get; private init; } = [];

    /// <summary>The files whose outermost object this is: the template's own file, and those of the templates that it uses.</summary>
    internal List<Source> Sources { get; private init; } = [];

    /// <summary>Number of objects in one copy, including this one.</summary>
    double Size => 1 + Children.Sum(child => child.Size * (child.Copies?.Length ?? 1));

    /// <summary>Reads an object and everything below it.</summary>
    internal static TemplateNode Read(JsonElement json, SourceLocation sourceLocation, Source source, string name)
    {
        var node = Use(json, sourceLocation, source) ?? new();
        node.Name = name;
        node.Sources.Add(source);
        node.ApplyJson(json, sourceLocation, source);
        return node;
    }

    /// <summary>Returns a copy of the template that the JSON object names under "use", or null.</summary>
    static TemplateNode? Use(JsonElement json, SourceLocation sourceLocation, Source source)
    {
        source.Add(1);
        if (!json.TryGetProperty("use", out var use)) return null;
        if (Resources.Load<Template>(use.ToString()) is { } template)
        {
            source.Add(template.Root.Size);
            source.IsComplete &= template.IsComplete;
            return template.Root.Copy();
        }
        source.IsComplete = false;
        if (!Resources.IsBroken(typeof(Template), use.ToString())) Log.Error($"{sourceLocation}: there is no template \"{use}\".");
        return null;
    }

    void ApplyJson(JsonElement json, SourceLocation sourceLocation, Source source)
    {
        foreach (var entry in json.EnumerateObject())
            try { ApplyJson(entry, sourceLocation, source); }
            catch (Exception error) when (error is ContentException or InvalidOperationException or FormatException)
            {
                ContentReader.Report(error as ContentException ?? new(sourceLocation.Property(entry.Name), error.Message));
            }
    }

    void ApplyJson(JsonProperty entry, SourceLocation sourceLocation, Source source)
    {
        switch (entry.Name)
        {
            case "use": break;
            case "name": Name = entry.Value.GetString()!; break;
            case "active": IsActive = entry.Value.GetBoolean(); break;
            case "tag": Tag = entry.Value.GetString()!; break;
            case "layer": Layer = Layers.Read(entry.Value, sourceLocation.Property("layer")); break;
            case "rect":
                Placement = Placement.Copy();
                Read(entry.Value, Placement, sourceLocation.Property("rect"));
                break;
            case "upright" or "wide":
                if (entry.Value.ValueKind is not (JsonValueKind.Object or JsonValueKind.False))
                    throw new ContentException(sourceLocation.Property(entry.Name), "expected what differs from \"rect\", or false to leave the object out.");
                Changes.Add((entry.Name, entry.Value, sourceLocation.Property(entry.Name)));
                Variant(entry.Name); // reports mistakes
                break;
            case "copies": Copies = ReadCopies(entry.Value, sourceLocation.Property("copies")); break;
            case "children":
                var index = 0;
                var inherited = Children.Count;
                foreach (var child in entry.Value.EnumerateArray()) OverlayChild(child, sourceLocation.Property("children").Item(index++), source, inherited);
                break;
            case var name when char.IsUpper(name[0]): OverlayComponent(name, entry.Value, sourceLocation.Property(name), source); break;
            default: throw new ContentException(sourceLocation, $"an object has no \"{entry.Name}\", but name, active, tag, layer, rect, upright, wide, use, copies, children and components.");
        }
    }

    /// <summary>Reads a child. If the used template has a child with the same name, changes that child; otherwise adds a new one.</summary>
    void OverlayChild(JsonElement json, SourceLocation sourceLocation, Source source, int inherited)
    {
        var name = json.TryGetProperty("name", out var given) ? given.ToString() : null;
        var same = json.TryGetProperty("use", out _) ? -1 : Children.FindIndex(child => child.Name == name);
        if (same >= inherited) Log.Error($"{sourceLocation}: there is already an object \"{name}\" here.");
        if (same >= 0 && same < inherited) Children[same].ApplyJson(json, sourceLocation, source);
        else Children.Add(ReadChild(json, sourceLocation, source, name));
    }

    LayoutVariant Variant(string shape)
    {
        if (!Changes.Exists(change => change.Shape == shape)) return LayoutVariant.None;
        var (placement, isLeftOut) = (Placement.Copy(), false);
        foreach (var change in Changes)
        {
            if (change.Shape != shape) continue;
            isLeftOut = change.Json.ValueKind == JsonValueKind.False;
            if (!isLeftOut) Read(change.Json, placement, change.Location);
        }
        if ((placement.pivot, placement.rotation) != (Placement.pivot, Placement.rotation))
            ContentReader.Report(new(Changes.Find(change => change.Shape == shape).Location, "pivot and rotation are the same in all windows."));
        return placement.DifferenceFrom(Placement) with { IsLeftOut = isLeftOut };
    }

    static void Read(JsonElement json, Placement placement, SourceLocation sourceLocation)
    {
        ContentReader.Fill(placement, json, sourceLocation, (_, _, _) => null);
        if (placement.fill != null && (json.TryGetProperty("at", out _) || json.TryGetProperty("size", out _)))
            ContentReader.Report(new(sourceLocation, "\"at\" and \"size\" do nothing beside \"fill\". Add \"fill\": false."));
    }

    static float[][] ReadCopies(JsonElement json, SourceLocation sourceLocation)
    {
        var copies = (float[][])ContentReader.Read(json, typeof(float[][]), sourceLocation, (_, _, _) => null)!;
        return Array.FindIndex(copies, copy => copy?.Length is not (>= 3 and <= 5)) is >= 0 and var wrong
            ? throw new ContentException(sourceLocation.Item(wrong), "expected [x, y, z], perhaps with a turn and a scale behind.")
            : copies;
    }

    static TemplateNode ReadChild(JsonElement json, SourceLocation sourceLocation, Source source, string? name)
    {
        var child = Use(json, sourceLocation, source) ?? new();
        if (name != null) child.Name = name;
        child.ApplyJson(json, sourceLocation, source);
        return child;
    }

    /// <summary>Reads a component. If the object already has one of this type, changes its values; otherwise adds a new one.</summary>
    void OverlayComponent(string name, JsonElement json, SourceLocation sourceLocation, Source source)
    {
        var type = TypeNames.Find(name, typeof(Component), sourceLocation);
        var plan = Components.Find(plan => plan.Type == type);
        if (plan == null)
        {
            plan = new(type);
            Components.Add(plan);
        }
        plan.ApplyJson(json, sourceLocation, source);
    }

    TemplateNode Copy() => new()
    {
        Name = Name, IsActive = IsActive, Tag = Tag, Layer = Layer, Placement = Placement, Copies = Copies,
        Changes = [.. Changes],
        Components = [.. Components.Select(plan => plan.Copy())],
        Children = [.. Children.Select(child => child.Copy())],
        Sources = [.. Sources],
    };

    /// <summary>Finds an object below this one by its path. An empty path gives this object; null if there is none.</summary>
    internal TemplateNode? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            at = at.Children.Find(child => child.Name == name);
            if (at == null) return null;
        }
        return at;
    }

    /// <summary>Checks all references to objects and components, so that mistakes are logged when the file is loaded and not for each copy.</summary>
    internal void Check()
    {
        new Source().Add(Size);
        if (Sources[^1].IsComplete) Check(this, Sources[^1]);
    }

    void Check(TemplateNode top, Source source)
    {
        foreach (var plan in Components) plan.Check(top, source);
        foreach (var child in Children) child.Check(top, source);
    }
}
