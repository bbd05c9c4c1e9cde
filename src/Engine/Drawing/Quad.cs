using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Four corners, one after the other around the shape. Two may fall together.</summary>
readonly record struct Quad(Vector2 A, Vector2 B, Vector2 C, Vector2 D)
{
    /// <summary>A whole picture: parts of it are counted from 0 to 1, from its lower left corner.</summary>
    internal static readonly Quad Whole = Of(Vector2.Zero, Vector2.One);

    internal static readonly Quad Middle = Of(new(0.5f), new(0.5f));

    internal static Quad Of(Vector2 min, Vector2 max) => new(min, new(max.X, min.Y), max, new(min.X, max.Y));
    internal static Quad Of(Rectangle rectangle) => Of(rectangle.Min, rectangle.Max);

    /// <summary>The same part of an area as this is of a picture.</summary>
    internal Quad In(Rectangle rectangle) => new(
        rectangle.Min + A * rectangle.Size, rectangle.Min + B * rectangle.Size, rectangle.Min + C * rectangle.Size, rectangle.Min + D * rectangle.Size);

    internal Quad Transformed(Matrix3x2 matrix) => new(
        Vector2.Transform(A, matrix), Vector2.Transform(B, matrix), Vector2.Transform(C, matrix), Vector2.Transform(D, matrix));

    internal Rectangle Bounds
    {
        get
        {
            var min = Vector2.Min(Vector2.Min(A, B), Vector2.Min(C, D));
            return new(min, Vector2.Max(Vector2.Max(A, B), Vector2.Max(C, D)) - min);
        }
    }
}

/// <summary>
/// A corner of a quad: its place, in the window's pixels with y up or in the world with a depth, its place in the atlas
/// page from 0 to 1, y down, and its premultiplied colour, red in the lowest byte. An opacity of 0 with colour adds light.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
readonly record struct Vertex(Vector2 Position, float Depth, Vector2 TextureCoordinates, uint Color)
{
    internal Vertex(Vector3 place, Vector2 texture, uint color) : this(place.AsVector2(), place.Z, texture, color) { }

    internal static uint Premultiply(Color color, bool addsLight)
    {
        var opacity = Math.Clamp(color.A, 0, 1);
        return new Color(color.R * opacity, color.G * opacity, color.B * opacity, addsLight ? 0 : opacity).Bytes;
    }
}
