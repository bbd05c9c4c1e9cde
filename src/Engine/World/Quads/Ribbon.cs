using System.Numerics;

namespace Engine;

/// <summary>A band along a path that always turns its flat side to the camera. Subclasses supply the path.</summary>
public abstract class Ribbon : QuadView
{
    /// <summary>Smallest distance in metres between two points of the path. Nearer points give no direction.</summary>
    const float LeastStep = 0.002f;

    /// <summary>Most by which the band is widened at a bend to keep its width.</summary>
    const float LongestCorner = 1.5f;

    /// <summary>Path of the ribbon that is being drawn. Shared to save memory.</summary>
    static readonly List<PathPoint> path = [];

    /// <summary>Widths at the beginning and the end, in metres. The object's scale does not change them.</summary>
    public Vector2 Widths { get; set; } = new(0.1f);

    /// <summary>Colours along the band, spread evenly from beginning to end.</summary>
    public Color[] Colors { get; set; } = [Color.White];

    /// <summary>Texture along the band, with its left edge at the beginning. If null, the band is plain.</summary>
    public Picture? Picture { get; set; }

    /// <summary>Number of times that the texture repeats along the band.</summary>
    public float Repeats { get; set; } = 1;

    /// <summary>Moves the texture towards the beginning of the band. 1 is its full length.</summary>
    public float Shift { get; set; }

    /// <summary>Whether the band adds its light to what lies behind instead of covering it.</summary>
    public bool Additive { get; set; }

    /// <summary>A point of the path.</summary>
    /// <param name="Share">Position along the band, 0 to 1.</param>
    readonly record struct PathPoint(Vector3 Place, float Share);

    /// <summary>A line across the band.</summary>
    /// <param name="Side">From the middle to the upper edge, for a width of 2.</param>
    /// <param name="Share">Position along the band, 0 to 1.</param>
    readonly record struct CrossSection(Vector3 Place, Vector3 Side, float Share)
    {
        internal CrossSection Towards(CrossSection next, float part) => new(Vector3.Lerp(Place, next.Place, part), Vector3.Lerp(Side, next.Side, part), float.Lerp(Share, next.Share, part));
    }

    /// <summary>Adds the points of the path by <see cref="AddPoint"/>, in world coordinates, from beginning to end.</summary>
    private protected abstract void AddPoints();

    /// <summary>Adds a point to the path, unless it is too near to the last one.</summary>
    /// <param name="share">Position along the band, 0 to 1.</param>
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
        var last = CrossSectionAt(0, quads.Frustum);
        for (var i = 1; i < path.Count; i++) DrawInParts(quads, atlasRegion, last, last = CrossSectionAt(i, quads.Frustum));
    }

    static CrossSection CrossSectionAt(int index, in ViewFrustum viewFrustum)
    {
        var (place, share) = path[index];
        var view = viewFrustum.HasPerspective ? place - viewFrustum.Eye : viewFrustum.Forward;
        var before = SideOf(Math.Max(index - 1, 0), view);
        var after = SideOf(Math.Min(index, path.Count - 2), view);
        var between = (before + after) / 2;
        var length = between.Length();
        return new(place, length > LeastStep ? between / length * Math.Min(1 / length, LongestCorner) : after, share);
    }

    /// <summary>Returns the direction across the band between a point and the next, or zero if the band runs straight towards the camera.</summary>
    static Vector3 SideOf(int index, Vector3 view)
    {
        var side = Vector3.Cross(view, path[index + 1].Place - path[index].Place);
        return side == Vector3.Zero ? side : Vector3.Normalize(side);
    }

    /// <summary>Draws the band between two points. Cuts it at each colour, and where the texture repeats, since a picture in the atlas can't repeat.</summary>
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

    /// <summary>Returns the next position along the band at which a cut is needed. A position just before a cut counts as at the cut.</summary>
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

    /// <summary>
    /// Returns the texture position at an edge of the band. A plain band uses the transparent gap around the atlas's
    /// white patch, which smooths its edges.
    /// </summary>
    Vector2 TextureAt(AtlasRegion atlasRegion, float along, int side) => Picture != null
        ? WorldQuads.TextureAt(atlasRegion, new(along, (side + 1) / 2f))
        : atlasRegion.TextureAt(new(0.5f, 0.5f + side * (0.5f + 0.25f / atlasRegion.Height)));
}
