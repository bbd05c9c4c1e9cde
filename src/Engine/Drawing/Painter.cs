using System.Numerics;

namespace Engine;

/// <summary>
/// Collects what a frame shows as one list of quads. Widgets draw in their own coordinates, y up;
/// <see cref="ToWindow"/> leads from there to the window's pixels, counted from its lower left corner.
/// </summary>
public sealed class Painter
{
    static readonly Area everywhere = new(-1e6f, -1e6f, 2e6f, 2e6f);

    readonly Stack<Area> clips = [];
    Area clip = everywhere;

    public Matrix3x2 ToWindow { get; set; } = Matrix3x2.Identity;

    /// <summary>
    /// How many pixels a canvas unit takes on this screen. Pictures and letters are made for this size, and
    /// what scales a single object, as a tween does, only stretches them.
    /// </summary>
    public float PixelsPerUnit { get; set; } = 1;

    /// <summary>Multiplies the opacity of all that is drawn.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>Adds light to what lies below, instead of covering it.</summary>
    public bool AddsLight { get; set; }

    /// <summary>Higher layers cover lower ones, whatever is drawn first.</summary>
    public int Layer { get; set; }

    internal QuadList Quads { get; } = new();

    internal void Clear()
    {
        Quads.Clear();
        clips.Clear();
        clip = everywhere;
        (ToWindow, Opacity, AddsLight, Layer) = (Matrix3x2.Identity, 1, false, 0);
    }

    /// <summary>Cuts what follows to this area of the window, and to the areas set before it.</summary>
    public void PushClip(Area window)
    {
        clips.Push(clip);
        var (min, max) = (Vector2.Max(clip.Min, window.Min), Vector2.Min(clip.Max, window.Max));
        clip = new(min, Vector2.Max(max - min, Vector2.Zero));
    }

    public void PopClip() => clip = clips.Pop();

    public void Fill(Area area, Color color)
    {
        var middle = new Area(0.5f, 0.5f, 0, 0);
        DrawRegion(Atlas.White, middle, area, color);
    }

    public void Draw(Picture picture, Area area, Color tint) { }

    /// <summary>Keeps the picture's border in shape while the middle stretches.</summary>
    public void DrawSliced(Picture picture, Area area, Margins border, Color tint) { }
    public void DrawPart(Picture picture, Area area, FillKind kind, float amount, Color tint) { }

    internal void DrawRegion(Region region, Area area, Color tint) => DrawRegion(region, new Area(0, 0, 1, 1), area, tint);

    /// <summary>Draws the region pixel by pixel, its lower left corner at this pixel of the window.</summary>
    internal void DrawPixels(Region region, int left, int bottom, Color tint)
    {
        var own = ToWindow;
        ToWindow = Matrix3x2.Identity;
        DrawRegion(region, new Area(left, bottom, region.Width, region.Height), tint);
        ToWindow = own;
    }

    /// <param name="part">The part of the region that is shown, from (0, 0) at its lower left to (1, 1).</param>
    internal void DrawRegion(Region region, Area part, Area area, Color tint)
    {
        var shape = new Shape();
        AddCorner(ref shape, region, part.Min, area.Min);
        AddCorner(ref shape, region, new(part.Max.X, part.Min.Y), new(area.Max.X, area.Min.Y));
        AddCorner(ref shape, region, part.Max, area.Max);
        AddCorner(ref shape, region, new(part.Min.X, part.Max.Y), new(area.Min.X, area.Max.Y));
        Draw(shape, region.Page, tint);
    }

    void AddCorner(ref Shape shape, Region region, Vector2 part, Vector2 place)
    {
        var texture = new Vector2(region.X + part.X * region.Width, region.Y + (1 - part.Y) * region.Height) / Atlas.PageSize;
        shape.Add(Vector2.Transform(place, ToWindow), texture);
    }

    void Draw(Shape shape, int page, Color tint)
    {
        var color = Premultiply(tint);
        if (color == 0) return;
        if (!IsInside(shape)) shape = shape.Cut(clip);
        for (var i = 1; i + 1 < shape.Count; i += 2)
            Quads.Add(Layer, page, Corner(shape[0], color), Corner(shape[i], color), Corner(shape[i + 1], color),
                Corner(shape[Math.Min(i + 2, shape.Count - 1)], color));
    }

    static Vertex Corner(Vector4 corner, uint color) => new(new(corner.X, corner.Y), new(corner.Z, corner.W), color);

    bool IsInside(in Shape shape)
    {
        for (var i = 0; i < shape.Count; i++)
            if (!clip.Contains(new(shape[i].X, shape[i].Y))) return false;
        return true;
    }

    uint Premultiply(Color color)
    {
        var opacity = Math.Clamp(color.A * Opacity, 0, 1);
        return Byte(color.R * opacity) | Byte(color.G * opacity) << 8 | Byte(color.B * opacity) << 16 | (AddsLight ? 0 : Byte(opacity) << 24);
    }

    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
