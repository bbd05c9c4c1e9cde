using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a picture in the 3D world, in its object's plane of x and y. The object's pivot is the point of the picture
/// that lies at its position. A scale of -1 mirrors the picture.
/// </summary>
public sealed class Sprite : QuadView
{
    public Picture? Picture { get; set; }

    /// <summary>Number of the picture's units that make a metre.</summary>
    public float UnitSize { get; set; } = 100;

    /// <summary>Resolution relative to the screen's pixels. Lower for distant, blurred layers, higher for sprites that are scaled up.</summary>
    public float Sharpness { get; set; } = 1;

    /// <summary>Whether the picture adds its light to what lies behind instead of covering it.</summary>
    public bool Additive { get; set; }

    /// <summary>Size in metres, before the object's scale.</summary>
    public Vector2 Size => Picture == null ? Vector2.Zero : Picture.Size / UnitSize;

    /// <summary>
    /// Paints a picture in a background task before the sprite shows it, so that no frame has to wait. Run this as a
    /// coroutine. The sprite may be off.
    /// </summary>
    public IEnumerable<Wait> PaintAhead(Picture? picture) =>
        picture != null && Display.Painter != null && Camera.Main is { } camera ? picture.PaintAhead(camera.Quads.PixelsFor(picture, picture.Size / UnitSize, Sharpness)) : [];

    /// <summary>Draws the picture. Also reserves its region in the atlas while out of view, so that it needn't be painted just when it appears.</summary>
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
