using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Quads that a camera shows in a frame, sorted by drawing order, then from far to near.</summary>
sealed class WorldQuads(Camera camera)
{
    /// <summary>Window height for which pictures get their own size under perspective, where nothing has a fixed size on the screen.</summary>
    const float UsualWindowHeight = 720;

    readonly List<SortedQuad> quads = [];
    readonly List<SortKey> sortKeys = [];

    /// <summary>View whose quads are being added.</summary>
    QuadView drawing = null!;

    readonly record struct SortedQuad(int Page, Vertex A, Vertex B, Vertex C, Vertex D);

    readonly record struct SortKey(int Order, float Depth, long CreationOrder, int Index) : IComparable<SortKey>
    {
        public int CompareTo(SortKey other) =>
            Order != other.Order ? Order.CompareTo(other.Order)
            : Depth != other.Depth ? other.Depth.CompareTo(Depth)
            : CreationOrder != other.CreationOrder ? CreationOrder.CompareTo(other.CreationOrder)
            : Index.CompareTo(other.Index);
    }

    internal Camera Camera => camera;
    internal ViewFrustum Frustum => camera.Frustum;

    /// <summary>The quads in drawing order.</summary>
    internal QuadList Sorted { get; } = new();

    /// <summary>Collects the quads of all views that the camera shows, and sorts them.</summary>
    internal void Gather()
    {
        quads.Clear();
        sortKeys.Clear();
        foreach (var view in QuadView.All)
        {
            if (!camera.VisibleLayers.Has(view.Object.Layer) || view.Object.IsBeingDestroyedInScene) continue;
            drawing = view;
            view.Draw(this);
        }
        drawing = null!;

        CollectionsMarshal.AsSpan(sortKeys).Sort();
        Sorted.Clear();
        foreach (var sortKey in sortKeys)
        {
            var (page, a, b, c, d) = quads[sortKey.Index];
            Sorted.Add(0, page, a, b, c, d);
        }
    }

    /// <summary>Returns the picture's region in the atlas, for a size in metres. The region stays the same however the camera moves.</summary>
    internal AtlasRegion RegionFor(Picture picture, Vector2 metres, float sharpness = 1) => picture.RegionFor(PixelsFor(picture, metres, sharpness));

    /// <summary>Returns the size in pixels at which a picture is painted, for a size in metres.</summary>
    internal Vector2 PixelsFor(Picture picture, Vector2 metres, float sharpness) =>
        sharpness * Display.Size.Y * (camera.HasPerspective ? picture.Size / UsualWindowHeight : metres / (2 * camera.FirstHalfHeight));

    /// <summary>
    /// Returns the picture's region in the atlas for a width in metres, rounded up to a power of two. Things of
    /// different widths thus share a few sizes.
    /// </summary>
    internal AtlasRegion SharedRegionFor(Picture picture, float width) =>
        RegionFor(picture, picture.Size / picture.Size.X * MathF.Pow(2, MathF.Ceiling(MathF.Log2(width))));

    /// <summary>
    /// Returns a texture position within a region, kept one pixel away from its edge. The transparent gap beside it
    /// would show as a seam between tiles.
    /// </summary>
    internal static Vector2 TextureAt(AtlasRegion atlasRegion, Vector2 place)
    {
        var inset = Vector2.Min(Vector2.One / new Vector2(atlasRegion.Width, atlasRegion.Height), new(0.5f));
        return atlasRegion.TextureAt(inset + place * (Vector2.One - 2 * inset));
    }

    /// <summary>Adds a whole picture, unless it is out of view.</summary>
    /// <param name="right">From the middle to the right edge.</param>
    /// <param name="up">From the middle to the upper edge.</param>
    /// <param name="sortedAt">Position whose depth decides the drawing order.</param>
    internal void Add(AtlasRegion atlasRegion, Vector3 middle, Vector3 right, Vector3 up, uint color, Vector3 sortedAt)
    {
        if (color == 0 || !Frustum.Sees(middle, Math.Max((right + up).Length(), (right - up).Length()))) return;
        var (near, far) = (TextureAt(atlasRegion, Vector2.Zero), TextureAt(atlasRegion, Vector2.One));
        Add(atlasRegion.Page, sortedAt,
            new(middle - right - up, near, color), new(middle + right - up, new(far.X, near.Y), color),
            new(middle + right + up, far, color), new(middle - right + up, new(near.X, far.Y), color));
    }

    /// <summary>Adds a quad for the view that is being drawn.</summary>
    /// <param name="sortedAt">Position whose depth decides the drawing order.</param>
    internal void Add(int page, Vector3 sortedAt, Vertex a, Vertex b, Vertex c, Vertex d)
    {
        sortKeys.Add(new(drawing.Order, Frustum.DepthOf(sortedAt), drawing.CreationOrder, quads.Count));
        quads.Add(new(page, a, b, c, d));
    }
}
