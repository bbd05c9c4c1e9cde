using System.Numerics;

namespace Engine;

/// <summary>An axis-aligned rectangle, given by its lower left corner and its size.</summary>
public readonly record struct Rectangle(Vector2 Min, Vector2 Size)
{
    public Rectangle(float x, float y, float width, float height) : this(new(x, y), new(width, height)) { }

    /// <summary>Upper right corner.</summary>
    public Vector2 Max => Min + Size;
    public Vector2 Center => Min + Size / 2;
    public float Width => Size.X;
    public float Height => Size.Y;

    public bool Contains(Vector2 point) =>
        point.X >= Min.X && point.Y >= Min.Y && point.X <= Max.X && point.Y <= Max.Y;

    /// <summary>Returns the area that two rectangles share. Its size is 0 if they don't overlap.</summary>
    public Rectangle Overlap(Rectangle other)
    {
        var min = Vector2.Max(Min, other.Min);
        return new(min, Vector2.Max(Vector2.Min(Max, other.Max) - min, Vector2.Zero));
    }
}
