using System.Numerics;

namespace Engine;

/// <summary>
/// Builds a mesh from the text of a ".model" file, which has one shape a line: "box size=1,.4,2 at=0,.35,0 color=e8503a
/// bevel=.08". Logs lines with mistakes and builds the rest.
/// </summary>
/// <param name="folder">Folder in which models named by "use" are looked for first.</param>
/// <param name="isCoarse">Whether to build the simplified mesh for small sizes.</param>
sealed class ModelParser(string folder, bool isCoarse)
{
    const string Words = "ball, band, box, capsule, cone, cylinder, egg, extrude, flat, lathe, panel, ring, rod, side, slab, use, hinge, light, picture, fine";
    const string UsualFolder = "Models";
    const float UsualShade = 0.25f, RoundSmooth = 100;
    const int MostSides = 128, MostRepeats = 1000, CoarseSides = 5;

    static readonly Matrix4x4 fromTheSide = Matrix4x4.CreateRotationY(-MathF.PI / 2), fromAbove = Matrix4x4.CreateRotationX(MathF.PI / 2);

    MeshBuilder builder = new() { Shade = UsualShade };
    Vector2? previewAngles;
    bool keepsDetail;

    internal static Mesh Read(ContentFile file) => Read(file.ReadText(), file.ToString(), Path.GetDirectoryName(file.File)!.Replace('\\', '/'));

    /// <summary>Builds a mesh from a text.</summary>
    /// <param name="name">Name for error messages.</param>
    /// <param name="folder">Folder in which models named by "use" are looked for first.</param>
    internal static Mesh Read(string text, string name, string folder) =>
        new ModelParser(folder, isCoarse: false).Build(text, name, coarse: () => new ModelParser(folder, isCoarse: true).Build(text, name, coarse: null));

    Mesh Build(string text, string name, Func<Mesh>? coarse)
    {
        foreach (var line in ModelLine.All(text, name).OrderByDescending(line => line.Word == "light"))
            try { Take(line); }
            catch (ContentException error) { Report(error); }
            catch (InvalidOperationException full)
            {
                Report(new(line.Place, full.Message));
                break;
            }
        var mesh = builder.Build(keepsDetail ? null : coarse);
        mesh.PreviewAngles = previewAngles ?? mesh.PreviewAngles;
        return mesh;
    }

    /// <summary>Logs a mistake. The simplified mesh is built later from the same lines, so it logs nothing.</summary>
    void Report(ContentException error)
    {
        if (!isCoarse) Log.Error(error.Message);
    }

    void Take(ModelLine line)
    {
        switch (line.Word)
        {
            case "light": builder = new() { Shade = line.Number("shade", UsualShade), Glow = (int)line.Number("glow") }; break;
            case "picture": previewAngles = new(line.Number("pitch"), line.Number("turn")); break;
            case "fine": keepsDetail = true; break;
            case "hinge": builder.Hinge(line.Count("limb", 1, 1, Mesh.MaxLimbs - 1), line.Vector("at"), line.Number("swing")); break;
            case "use": Use(line); break;
            default: AddShape(line); break;
        }
        line.CheckUnknownOptions();
    }

    /// <summary>Adds another model.</summary>
    void Use(ModelLine line)
    {
        var name = line.Text("model");
        var mesh = Resources.Load<Mesh>($"{folder}/{name}") ?? Resources.Load<Mesh>($"{UsualFolder}/{name}") ?? throw line.Error("model", "the name of another model");
        var team = line.Color;
        var limb = Limb(line);
        foreach (var place in Places(line)) builder.Add(isCoarse ? mesh.LowDetail : mesh, place, team, limb);
    }

    void AddShape(ModelLine line)
    {
        var parts = Parts(line);
        var shapeStyle = new ShapeStyle(
            line.Color ?? Color.White, line.Has("team") ? 1 : line.Number("tint"), (int)line.Number("glow"),
            line.Number("smooth", line.Word is "egg" or "rod" or "ring" ? RoundSmooth : ShapeStyle.DefaultSmooth), Limb(line));
        foreach (var place in Places(line))
            foreach (var (shape, own) in parts) builder.Add(shape, own * place, shapeStyle);
    }

    /// <summary>Returns the transforms of all copies of a shape: first scale, "out", "turn" and "at", then the repeats, then their mirror images.</summary>
    static Matrix4x4[] Places(ModelLine line)
    {
        var first = Matrix4x4.CreateScale(line.Vector("scale", 1)) * Matrix4x4.CreateTranslation(0, 0, line.Number("out"))
            * Matrix4x4.CreateFromQuaternion(EulerAngles.ToRotation(line.Vector("turn"))) * Matrix4x4.CreateTranslation(line.Vector("at"));
        var spin = float.DegreesToRadians(line.Number("spin"));
        var step = line.Vector("step");
        Vector3[] mirrors = line.Text("mirror") switch
        {
            null => [Vector3.One],
            "x" => [Vector3.One, new(-1, 1, 1)],
            "z" => [Vector3.One, new(1, 1, -1)],
            "xz" => [Vector3.One, new(-1, 1, 1), new(1, 1, -1), new(-1, 1, -1)],
            _ => throw line.Error("mirror", "x, z or xz"),
        };
        return
        [
            .. from i in Enumerable.Range(0, line.Count("repeat", 1, 1, MostRepeats))
               from mirror in mirrors
               select first * Matrix4x4.CreateRotationY(i * spin) * Matrix4x4.CreateTranslation(i * step) * Matrix4x4.CreateScale(mirror),
        ];
    }

    /// <summary>Returns the shapes that a line adds, mostly one, each with its own transform.</summary>
    (MeshShape, Matrix4x4)[] Parts(ModelLine line) => line.Word switch
    {
        "rod" => [.. Rod(line)],
        "egg" => [(MeshShape.Lathe(Outline.Arc(default, 0.5f, -90, 90, (Sides(line) + 1) / 2), Sides(line)), Matrix4x4.CreateScale(Size(line)))],
        "side" => [(Extrusion(line), fromTheSide)],
        "slab" => [(MeshShape.Extrusion(Rounded(line, Outline.Rectangle(new(Size(line).X, Size(line).Z))), Size(line).Y, Bevel(line)), fromAbove)],
        _ => [(Plain(line), Matrix4x4.Identity)],
    };

    MeshShape Plain(ModelLine line) => line.Word switch
    {
        "box" => MeshShape.Box(Size(line), Bevel(line), line.Number("top", 1)),
        "cylinder" => MeshShape.Cylinder(Radius(line), line.Number("r2", Radius(line)), line.Number("h", 1), Sides(line), Bevel(line)),
        "cone" => MeshShape.Cylinder(Radius(line), 0, line.Number("h", 1), Sides(line)),
        "capsule" => MeshShape.Capsule(Radius(line), line.Number("h", 2), Sides(line), Rings(line, 2)),
        "ball" => MeshShape.Capsule(Radius(line), 2 * Radius(line), Sides(line), Rings(line, 3)),
        "band" => MeshShape.Lathe(Outline.Arc(default, Radius(line), line.Number("from"), line.Number("to"), Rings(line, 3)), Sides(line)),
        "ring" => MeshShape.Lathe(Outline.Arc(new(Radius(line), 0), line.Number("tube", 0.1f), -90, 270, isCoarse ? 4 : 6), Sides(line), part: line.Number("part", 1)),
        "lathe" => MeshShape.Lathe(Points(line, least: 2), Sides(line)),
        "extrude" => Extrusion(line),
        "flat" => MeshShape.Flat(Size(line).X, Size(line).Z),
        "panel" => MeshShape.Panel(Size(line).X, Size(line).Y),
        _ => throw new ContentException(line.Place, $"there is no shape \"{line.Word}\", but {Words}."),
    };

    MeshShape Extrusion(ModelLine line) => MeshShape.Extrusion(Points(line, least: 3), line.Number("depth", 1), Bevel(line));

    /// <summary>Returns a capsule from each point to the next.</summary>
    IEnumerable<(MeshShape, Matrix4x4)> Rod(ModelLine line)
    {
        var radius = Radius(line);
        var sides = Sides(line, usual: 6);
        Vector3[] points = [.. line.Points(3, least: 2).Select(point => new Vector3(point))];
        foreach (var (from, to) in points.Zip(points.Skip(1)))
        {
            var way = to - from;
            var along = Matrix4x4.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), MathF.Atan2(float.Hypot(way.X, way.Z), way.Y), 0);
            yield return (MeshShape.Capsule(radius, way.Length() + 2 * radius, sides, rings: sides > 6 ? 2 : 1),
                Matrix4x4.CreateTranslation(0, -radius, 0) * along * Matrix4x4.CreateTranslation(from));
        }
    }

    Vector2[] Points(ModelLine line, int least) => Rounded(line, [.. line.Points(2, least).Select(point => new Vector2(point))]);
    Vector2[] Rounded(ModelLine line, Vector2[] points) => Outline.Rounded(points, line.Number("round"), steps: isCoarse ? 2 : 4);

    int Sides(ModelLine line, int usual = 10) => Fewer(line.Count("sides", usual, 3, MostSides), CoarseSides);
    int Rings(ModelLine line, int usual) => Fewer(line.Count("rings", usual, 1, MostSides), 2);
    int Fewer(int count, int least) => isCoarse ? Math.Max((count + 1) / 2, Math.Min(count, least)) : count;
    float Bevel(ModelLine line) => line.Number("bevel") * (isCoarse ? 0 : 1);

    static Vector3 Size(ModelLine line) => line.Vector("size", 1);
    static float Radius(ModelLine line) => line.Number("r", 0.5f);
    static int Limb(ModelLine line) => line.Count("limb", 0, 0, Mesh.MaxLimbs - 1);
}
