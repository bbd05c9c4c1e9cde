using System.Numerics;

namespace Engine;

/// <summary>
/// Collects what a frame shows as one list of quads. Widgets draw in their own coordinates, y up;
/// <see cref="ToWindow"/> leads from there to the window's pixels, counted from its lower left corner.
/// </summary>
public sealed class Painter
{
    readonly Stack<Area> clips = [];
    Area clip = new(Vector2.Zero, Display.Size);

    public Matrix3x2 ToWindow
    {
        get;
        set
        {
            field = value;
            Grid = new(value, PixelsPerUnit);
        }
    } = Matrix3x2.Identity;

    /// <summary>
    /// How many pixels a canvas unit takes on this screen. Pictures and letters are made for this size, and
    /// what scales a single object, as a tween does, only stretches them.
    /// </summary>
    public float PixelsPerUnit
    {
        get;
        set
        {
            field = value;
            Grid = new(ToWindow, value);
        }
    } = 1;

    /// <summary>Multiplies the opacity of all that is drawn.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>Adds light to what lies below, instead of covering it.</summary>
    public bool AddsLight { get; set; }

    /// <summary>Higher layers cover lower ones, whatever is drawn first.</summary>
    public int Layer { get; set; }

    internal PixelGrid Grid { get; private set; } = new(Matrix3x2.Identity, 1);
    internal QuadList Quads { get; } = new();

    internal void Clear()
    {
        Quads.Clear();
        clips.Clear();
        clip = new(Vector2.Zero, Display.Size);
        ToWindow = Matrix3x2.Identity;
        PixelsPerUnit = 1;
        Opacity = 1;
        AddsLight = false;
        Layer = 0;
    }

    /// <summary>Cuts what follows to this area of the window, and to the areas set before it.</summary>
    public void PushClip(Area window)
    {
        clips.Push(clip);
        clip = clip.Overlap(window);
    }

    public void PopClip() => clip = clips.Pop();

    public void Fill(Area area, Color color) => Draw(Atlas.White, Quad.Middle, Quad.Of(area), color);

    public void Draw(Picture picture, Area area, Color tint) => DrawPart(picture, area, FillKind.None, 1, tint);

    public void DrawPart(Picture picture, Area area, FillKind kind, float amount, Color tint)
    {
        if (!IsVisible(area)) return;
        var region = picture.RegionFor(area.Size * Grid.Resolution);
        area = Grid.Snap(area, region);
        Span<Quad> parts = stackalloc Quad[FillParts.MostParts];
        foreach (var part in parts[..FillParts.Split(kind, amount, parts)]) Draw(region, part, part.In(area), tint);
    }

    /// <summary>Fills the width of the area with copies of the picture, side by side. They may lie between pixels, so that a slow shift is smooth.</summary>
    public void DrawRow(Picture picture, Area area, float shift, Color tint)
    {
        if (!IsVisible(area)) return;
        var width = picture.Size.X;
        var region = picture.RegionFor(new Vector2(width, area.Height) * Grid.Resolution);
        // From the middle of the first column of pixels to that of the last one: what lies beside them in the atlas must not shine in.
        var inset = 0.5f / region.Width;
        for (var x = area.Min.X + (shift % width - width) % width; x < area.Max.X; x += width)
        {
            var (from, to) = (Math.Max(x, area.Min.X), Math.Min(x + width, area.Max.X));
            var part = Quad.Of(new Vector2(float.Lerp(inset, 1 - inset, (from - x) / width), 0), new Vector2(float.Lerp(inset, 1 - inset, (to - x) / width), 1));
            Draw(region, part, Quad.Of(new Vector2(from, area.Min.Y), new Vector2(to, area.Max.Y)), tint);
        }
    }

    /// <summary>Keeps the picture's border in shape while the middle stretches. Where the area has no room for the border, it shrinks.</summary>
    public void DrawSliced(Picture picture, Area area, Margins border, Color tint)
    {
        if (!IsVisible(area)) return;
        var region = picture.RegionFor(picture.Size * Grid.Resolution);
        var (near, far) = (new Vector2(border.Left, border.Bottom), new Vector2(border.Right, border.Top));
        var room = area.Size / Vector2.Max(near + far, Vector2.One);
        var shrink = Math.Min(1, Math.Min(room.X, room.Y));
        ReadOnlySpan<Vector2> parts = [Vector2.Zero, near / picture.Size, Vector2.One - far / picture.Size, Vector2.One];
        ReadOnlySpan<Vector2> places =
            [Grid.Snap(area.Min), Grid.Snap(area.Min + near * shrink), Grid.Snap(area.Max - far * shrink), Grid.Snap(area.Max)];
        for (var y = 0; y < 3; y++)
            for (var x = 0; x < 3; x++)
                Draw(region, Cell(parts, x, y), Cell(places, x, y), tint);
    }

    static Quad Cell(ReadOnlySpan<Vector2> lines, int x, int y) =>
        Quad.Of(new(lines[x].X, lines[y].Y), new(lines[x + 1].X, lines[y + 1].Y));

    internal void DrawRegion(Region region, Area area, Color tint) => Draw(region, Quad.Whole, Quad.Of(area), tint);

    /// <summary>Draws the region pixel by pixel, its lower left corner at this pixel of the window.</summary>
    internal void DrawPixels(Region region, int left, int bottom, Color tint) =>
        DrawInWindow(region, Quad.Whole, Quad.Of(new Area(left, bottom, region.Width, region.Height)), tint);

    void Draw(Region region, Quad part, Quad place, Color tint) => DrawInWindow(region, part, place.Through(ToWindow), tint);

    void DrawInWindow(Region region, Quad part, Quad place, Color tint)
    {
        var color = Vertex.Premultiply(tint.Fade(Opacity), AddsLight);
        var bounds = place.Bounds;
        if (color == 0 || !Overlaps(bounds)) return;
        var shape = new Shape(place, part, region);
        if (!clip.Contains(bounds.Min) || !clip.Contains(bounds.Max)) shape = shape.Cut(clip);
        for (var i = 1; i + 1 < shape.Count; i += 2)
            Quads.Add(Layer, region.Page, shape.Corner(0, color), shape.Corner(i, color), shape.Corner(i + 1, color),
                shape.Corner(Math.Min(i + 2, shape.Count - 1), color));
    }

    /// <summary>Pictures that nobody sees are not even made.</summary>
    bool IsVisible(Area area) => Overlaps(Quad.Of(area).Through(ToWindow).Bounds);

    bool Overlaps(Area window) =>
        window.Max.X > clip.Min.X && window.Max.Y > clip.Min.Y && window.Min.X < clip.Max.X && window.Min.Y < clip.Max.Y
        && window.Width > 0 && window.Height > 0;
}
