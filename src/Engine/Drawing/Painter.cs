using System.Numerics;

namespace Engine;

/// <summary>Collects all that a frame shows as a list of quads. Widgets draw in their own coordinates, with y upwards.</summary>
public sealed class Painter
{
    readonly Stack<Rectangle> clips = [];
    Rectangle clip = Display.WindowArea;

    /// <summary>Matrix from the widget's coordinates to the window's pixels, counted from the lower left corner.</summary>
    public Matrix3x2 ToWindow
    {
        get;
        set
        {
            field = value;
            Grid = new(value, PixelsPerUnit, Snapping);
        }
    } = Matrix3x2.Identity;

    /// <summary>
    /// Pixels in a canvas unit on this screen. Pictures and letters are painted for this size. Scaling a single object,
    /// as in an animation, only stretches them.
    /// </summary>
    public float PixelsPerUnit
    {
        get;
        set
        {
            field = value;
            Grid = new(ToWindow, value, Snapping);
        }
    } = 1;

    /// <summary>How far pictures and letters are aligned with the window's pixels. Depends on whether the widget moves.</summary>
    internal PixelSnapping Snapping
    {
        get;
        set
        {
            field = value;
            Grid = new(ToWindow, PixelsPerUnit, value);
        }
    } = PixelSnapping.Full;

    /// <summary>Factor on the opacity of everything drawn.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>Whether drawing adds light to what lies below instead of covering it.</summary>
    public bool AddsLight { get; set; }

    /// <summary>Layer of everything drawn. Higher layers cover lower ones, whatever is drawn first.</summary>
    public int Layer { get; set; }

    internal PixelGrid Grid { get; private set; } = new(Matrix3x2.Identity, 1, PixelSnapping.Full);
    internal QuadList Quads { get; } = new();

    /// <summary>Removes all quads and resets all settings, for a new frame.</summary>
    internal void Clear()
    {
        Quads.Clear();
        clips.Clear();
        clip = Display.WindowArea;
        ToWindow = Matrix3x2.Identity;
        PixelsPerUnit = 1;
        Snapping = PixelSnapping.Full;
        Opacity = 1;
        AddsLight = false;
        Layer = 0;
    }

    /// <summary>Limits drawing to a rectangle of the window, in pixels, within earlier limits. End with <see cref="PopClip"/>.</summary>
    public void PushClip(Rectangle window)
    {
        clips.Push(clip);
        clip = clip.Overlap(window);
    }

    /// <summary>Ends the limit set by the last <see cref="PushClip"/>.</summary>
    public void PopClip() => clip = clips.Pop();

    public void Fill(Rectangle rectangle, Color color) => Draw(Atlas.White, Quad.Middle, Quad.Of(rectangle), color);

    public void Draw(Picture picture, Rectangle rectangle, Color tint) => DrawPart(picture, rectangle, FillKind.None, 1, tint);

    /// <summary>Draws the part of a picture that shows when it is filled to some amount.</summary>
    /// <param name="amount">How far the picture is filled, 0 to 1.</param>
    public void DrawPart(Picture picture, Rectangle rectangle, FillKind kind, float amount, Color tint)
    {
        if (!IsVisible(rectangle)) return;
        var atlasRegion = picture.RegionFor(rectangle.Size * Grid.Resolution);
        rectangle = Grid.Snap(rectangle, atlasRegion);
        Span<Quad> parts = stackalloc Quad[FillParts.MaxParts];
        foreach (var part in parts[..FillParts.Split(kind, amount, parts)]) Draw(atlasRegion, part, rectangle, tint);
    }

    /// <summary>
    /// Fills the width of a rectangle with copies of a picture, side by side. They are not aligned to pixels, so that
    /// slow scrolling is smooth.
    /// </summary>
    /// <param name="shift">Offset of the first copy to the right.</param>
    public void DrawRow(Picture picture, Rectangle rectangle, float shift, Color tint)
    {
        if (!IsVisible(rectangle)) return;
        var width = picture.Size.X;
        var atlasRegion = picture.RegionFor(new Vector2(width, rectangle.Height) * Grid.Resolution);
        // Stops half a pixel before the picture's edges, so that its neighbours in the atlas don't show.
        var inset = 0.5f / atlasRegion.Width;
        for (var x = rectangle.Min.X + (shift % width - width) % width; x < rectangle.Max.X; x += width)
        {
            var (from, to) = (Math.Max(x, rectangle.Min.X), Math.Min(x + width, rectangle.Max.X));
            var part = Quad.Of(new Vector2(float.Lerp(inset, 1 - inset, (from - x) / width), 0), new Vector2(float.Lerp(inset, 1 - inset, (to - x) / width), 1));
            Draw(atlasRegion, part, Quad.Of(new Vector2(from, rectangle.Min.Y), new Vector2(to, rectangle.Max.Y)), tint);
        }
    }

    /// <summary>
    /// Draws a nine-slice picture: its border keeps its shape while the middle stretches. If the rectangle is too small for
    /// the border, the border shrinks.
    /// </summary>
    public void DrawSliced(Picture picture, Rectangle rectangle, Margins border, Color tint)
    {
        if (!IsVisible(rectangle)) return;
        var atlasRegion = picture.RegionFor(picture.Size * Grid.Resolution);
        var (near, far) = (new Vector2(border.Left, border.Bottom), new Vector2(border.Right, border.Top));
        var room = rectangle.Size / Vector2.Max(near + far, Vector2.One);
        var shrink = Math.Min(1, Math.Min(room.X, room.Y));
        var rim = RimOf(atlasRegion);
        var outside = rim * picture.Size * shrink;
        ReadOnlySpan<Vector2> parts = [-rim, near / picture.Size, Vector2.One - far / picture.Size, Vector2.One + rim];
        ReadOnlySpan<Vector2> places =
        [
            Grid.Snap(rectangle.Min) - outside, Grid.Snap(rectangle.Min + near * shrink),
            Grid.Snap(rectangle.Max - far * shrink), Grid.Snap(rectangle.Max) + outside,
        ];
        for (var y = 0; y < 3; y++)
            for (var x = 0; x < 3; x++)
                Draw(atlasRegion, Cell(parts, x, y), Cell(places, x, y), tint);
    }

    static Quad Cell(ReadOnlySpan<Vector2> lines, int x, int y) =>
        Quad.Of(new(lines[x].X, lines[y].Y), new(lines[x + 1].X, lines[y + 1].Y));

    /// <summary>Draws a region of the atlas, stretched to a rectangle in the widget's coordinates.</summary>
    internal void DrawRegion(AtlasRegion atlasRegion, Rectangle rectangle, Color tint) => Draw(atlasRegion, Quad.Whole, rectangle, tint);

    /// <summary>Draws a region of the atlas unscaled.</summary>
    /// <param name="corner">Lower left corner in the window, in pixels.</param>
    internal void DrawPixels(AtlasRegion atlasRegion, Vector2 corner, Color tint)
    {
        var part = Quad.Whole.Widened(RimOf(atlasRegion));
        DrawInWindow(atlasRegion, part, part.In(new(corner, new(atlasRegion.Width, atlasRegion.Height))), tint);
    }

    /// <summary>
    /// Returns how much of the transparent gap around a region is drawn, as a fraction of the region: half a pixel if the widget moves. An edge
    /// between two pixels of the window then covers both in part. Otherwise, it would jump from one to the next.
    /// </summary>
    Vector2 RimOf(AtlasRegion atlasRegion) => Grid.IsAligned ? Vector2.Zero : new(0.5f / atlasRegion.Width, 0.5f / atlasRegion.Height);

    /// <summary>Draws a part of a region.</summary>
    /// <param name="whole">Place of the whole region in the widget's coordinates.</param>
    void Draw(AtlasRegion atlasRegion, Quad part, Rectangle whole, Color tint)
    {
        part = part.Widened(RimOf(atlasRegion));
        Draw(atlasRegion, part, part.In(whole), tint);
    }

    void Draw(AtlasRegion atlasRegion, Quad part, Quad place, Color tint) => DrawInWindow(atlasRegion, part, place.Transformed(ToWindow), tint);

    void DrawInWindow(AtlasRegion atlasRegion, Quad part, Quad place, Color tint)
    {
        var color = Vertex.Premultiply(tint.Fade(Opacity), AddsLight);
        var bounds = place.Bounds;
        if (color == 0 || !Overlaps(bounds)) return;
        var convexPolygon = new ConvexPolygon(place, part, atlasRegion);
        if (!clip.Contains(bounds.Min) || !clip.Contains(bounds.Max)) convexPolygon = convexPolygon.Cut(clip);
        for (var i = 1; i + 1 < convexPolygon.Count; i += 2)
            Quads.Add(Layer, atlasRegion.Page, convexPolygon.Corner(0, color), convexPolygon.Corner(i, color), convexPolygon.Corner(i + 1, color),
                convexPolygon.Corner(Math.Min(i + 2, convexPolygon.Count - 1), color));
    }

    /// <summary>Whether a rectangle lies at least partly in the visible area. Pictures outside are not even painted.</summary>
    bool IsVisible(Rectangle rectangle) => Overlaps(Quad.Of(rectangle).Transformed(ToWindow).Bounds);

    bool Overlaps(Rectangle window) =>
        window.Max.X > clip.Min.X && window.Max.Y > clip.Min.Y && window.Min.X < clip.Max.X && window.Min.Y < clip.Max.Y
        && window.Width > 0 && window.Height > 0 && clip.Width > 0 && clip.Height > 0;
}
