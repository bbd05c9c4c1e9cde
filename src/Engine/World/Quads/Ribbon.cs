using System.Numerics;

namespace Engine;

/// <summary>A band along a path that turns its flat side to the camera. Where the path comes from is the heir's matter.</summary>
public abstract class Ribbon : QuadView
{
    /// <summary>Knots that are nearer to each other than this give no direction.</summary>
    const float LeastStep = 0.002f;

    /// <summary>A band keeps its width round a bend by reaching further at the knot, but only so much further.</summary>
    const float LongestCorner = 1.5f;

    /// <summary>Of the ribbon that is being drawn.</summary>
    static readonly List<PathPoint> path = [];

    /// <summary>Metres, at its beginning and its end. No scale changes them.</summary>
    public Vector2 Widths { get; set; } = new(0.1f);

    /// <summary>Spread evenly from its beginning to its end.</summary>
    public Color[] Colors { get; set; } = [Color.White];

    /// <summary>Lies along it, with its left edge at the beginning. Without one the band is plain.</summary>
    public Picture? Picture { get; set; }

    /// <summary>How often the picture follows itself from the beginning to the end.</summary>
    public float Repeats { get; set; } = 1;

    /// <summary>Moves the picture towards the beginning, by its own length for each 1; what leaves there comes in at the end.</summary>
    public float Shift { get; set; }

    /// <summary>Adds light to what lies behind instead of covering it.</summary>
    public bool Additive { get; set; }

    /// <summary>A point of the path, and how far along the band it is, from 0 to 1.</summary>
    readonly record struct PathPoint(Vector3 Place, float Share);

    /// <summary>A line across the band: from its middle to its upper edge, for a width of 2.</summary>
    readonly record struct CrossSection(Vector3 Place, Vector3 Side, float Share)
    {
        internal CrossSection Towards(CrossSection next, float part) => new(Vector3.Lerp(Place, next.Place, part), Vector3.Lerp(Side, next.Side, part), float.Lerp(Share, next.Share, part));
    }

    /// <summary>Names its knots in the world, from the beginning to the end.</summary>
    private protected abstract void AddPoints();

    private protected static void AddPoint(Vector3 place, float share)
    {
        if (path.Count == 0 || Vector3.Distance(path[^1].Place, place) >= LeastStep) path.Add(new(place, share));
    }

    internal sealed override void Draw(WorldQuads quads)
    {
        var atlasRegion = Picture == null ? Atlas.White : quads.SharedRegionFor(Picture, Math.Max(Widths.X, Widths.Y) * Picture.Size.X / Picture.Size.Y);
        path.Clear();
        AddPoints();
        if (path.Count < 2) return;
        var last = RungAt(0, quads.Frustum);
        for (var i = 1; i < path.Count; i++) DrawInParts(quads, atlasRegion, last, last = RungAt(i, quads.Frustum));
    }

    static CrossSection RungAt(int index, in ViewFrustum viewFrustum)
    {
        var (place, share) = path[index];
        var view = viewFrustum.HasPerspective ? place - viewFrustum.Eye : viewFrustum.Forward;
        var before = SideOf(Math.Max(index - 1, 0), view);
        var after = SideOf(Math.Min(index, path.Count - 2), view);
        var between = (before + after) / 2;
        var length = between.Length();
        return new(place, length > LeastStep ? between / length * Math.Min(1 / length, LongestCorner) : after, share);
    }

    /// <summary>Across the step from this knot to the next. A step straight towards the eye has no side.</summary>
    static Vector3 SideOf(int index, Vector3 view)
    {
        var side = Vector3.Cross(view, path[index + 1].Place - path[index].Place);
        return side == Vector3.Zero ? side : Vector3.Normalize(side);
    }

    /// <summary>A step is cut where the picture begins anew, since the atlas can't repeat it, and at each of the colours.</summary>
    void DrawInParts(WorldQuads quads, AtlasRegion atlasRegion, CrossSection from, CrossSection to)
    {
        var reach = Vector3.Distance(from.Place, to.Place) / 2 + Math.Max(Widths.X, Widths.Y);
        if (!quads.Frustum.Sees((from.Place + to.Place) / 2, reach)) return;
        for (var start = from; start.Share < to.Share;)
        {
            var cut = Math.Min(NextCut(start.Share, Colors.Length - 1, 0), NextCut(start.Share, Repeats, Shift % 1));
            var end = cut < to.Share ? from.Towards(to, (cut - from.Share) / (to.Share - from.Share)) with { Share = cut } : to;
            DrawPart(quads, atlasRegion, start, end);
            start = end;
        }
    }

    /// <summary>The next share at which a count that grows by so many along the band is whole. A hair before one counts as at it.</summary>
    static float NextCut(float share, float count, float first) =>
        count > 0 && (MathF.Floor(share * count + first + 0.001f) + 1 - first) / count is var cut && cut > share ? cut : 1;

    void DrawPart(WorldQuads quads, AtlasRegion atlasRegion, CrossSection from, CrossSection to)
    {
        var copy = MathF.Floor((from.Share + to.Share) / 2 * Repeats + Shift % 1);
        quads.Add(atlasRegion.Page, (from.Place + to.Place) / 2, Corner(from, -1), Corner(to, -1), Corner(to, 1), Corner(from, 1));

        Vertex Corner(CrossSection crossSection, int side) => new(
            crossSection.Place + crossSection.Side * (side * float.Lerp(Widths.X, Widths.Y, crossSection.Share) / 2),
            TextureAt(atlasRegion, Math.Clamp(crossSection.Share * Repeats + Shift % 1 - copy, 0, 1), side),
            Vertex.Premultiply(Color * Gradient.At(Colors, crossSection.Share), Additive));
    }

    /// <summary>A plain band reaches into the clear gap round the white patch, which smooths its edges.</summary>
    Vector2 TextureAt(AtlasRegion atlasRegion, float along, int side) => Picture != null
        ? WorldQuads.TextureAt(atlasRegion, new(along, (side + 1) / 2f))
        : atlasRegion.TextureAt(new(0.5f, 0.5f + side * (0.5f + 0.25f / atlasRegion.Height)));
}
