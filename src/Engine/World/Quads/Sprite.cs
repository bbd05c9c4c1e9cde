using System.Numerics;

namespace Engine;

/// <summary>
/// A picture in the world, in its object's plane of x and y. The object's pivot says which point of it lies at the
/// object; a scale of -1 mirrors it.
/// </summary>
public sealed class Sprite : QuadView
{
    public Picture? Picture { get; set; }

    /// <summary>So many units of the picture make a metre.</summary>
    public float UnitSize { get; set; } = 100;

    /// <summary>The share of the screen's pixels for which it is painted: less for far, soft layers, more for what is scaled up.</summary>
    public float Sharpness { get; set; } = 1;

    /// <summary>Adds light to what lies behind instead of covering it.</summary>
    public bool Additive { get; set; }

    /// <summary>In metres, before its object's scale.</summary>
    public Vector2 Size => Picture == null ? Vector2.Zero : Picture.Size / UnitSize;

    /// <summary>For a routine: has a picture that it may soon show painted in the background, so that no frame waits for it. It need not be on.</summary>
    public IEnumerable<Wait> PaintAhead(Picture? picture) =>
        picture != null && Display.Painter != null && Camera.Main is { } camera ? picture.PaintAhead(camera.Quads.PixelsFor(picture, picture.Size / UnitSize, Sharpness)) : [];

    /// <summary>The picture is asked for while it is out of sight too, so that nothing is painted just as it comes into view.</summary>
    internal override void Draw(WorldQuads quads)
    {
        if (Picture == null) return;
        var size = Size;
        var toWorld = Transform.ToWorld;
        var middle = Vector3.Transform(new Vector3(size * (new Vector2(0.5f) - Transform.Pivot), 0), toWorld);
        var (right, up) = (Vector3.TransformNormal(new(size.X / 2, 0, 0), toWorld), Vector3.TransformNormal(new(0, size.Y / 2, 0), toWorld));
        quads.Add(quads.RegionFor(Picture, size, Sharpness), middle, right, up, Vertex.Premultiply(Color, Additive), toWorld.Translation);
    }
}
