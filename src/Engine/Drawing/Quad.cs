using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Four corners in order around a shape. Two of them may coincide.</summary>
readonly record struct Quad(Vector2 A, Vector2 B, Vector2 C, Vector2 D)
{
    /// <summary>A whole picture, from (0, 0) at the lower left to (1, 1).</summary>
    internal static readonly Quad Whole = Of(Vector2.Zero, Vector2.One);

    /// <summary>The centre of a picture as a quad without size.</summary>
    internal static readonly Quad Middle = Of(new(0.5f), new(0.5f));

    internal static Quad Of(Vector2 min, Vector2 max) => new(min, new(max.X, min.Y), max, new(min.X, max.Y));
    internal static Quad Of(Rectangle rectangle) => Of(rectangle.Min, rectangle.Max);

    /// <summary>Converts a part of a picture, from 0 to 1, to the matching part of a rectangle.</summary>
    internal Quad In(Rectangle rectangle) => new(
        rectangle.Min + A * rectangle.Size, rectangle.Min + B * rectangle.Size, rectangle.Min + C * rectangle.Size, rectangle.Min + D * rectangle.Size);

    /// <summary>Moves the corners of a part of a picture outwards where they lie on the picture's edge.</summary>
    internal Quad Widened(Vector2 rim)
    {
        return rim == Vector2.Zero ? this : new(Widen(A), Widen(B), Widen(C), Widen(D));

        Vector2 Widen(Vector2 corner) => corner + rim * new Vector2(Side(corner.X), Side(corner.Y));
        static int Side(float place) => place <= 0 ? -1 : place >= 1 ? 1 : 0;
    }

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

/// <summary>Corner of a quad, in the layout that the graphics device reads.</summary>
/// <param name="Position">In the window's pixels with y upwards, or x and y in the 3D world.</param>
/// <param name="Depth">Z in the 3D world.</param>
/// <param name="TextureCoordinates">Position in the atlas page, 0 to 1, with y downwards.</param>
/// <param name="Color">Premultiplied colour, red in the lowest byte. With an opacity of 0 it adds light.</param>
[StructLayout(LayoutKind.Sequential)]
readonly record struct Vertex(Vector2 Position, float Depth, Vector2 TextureCoordinates, uint Color)
{
    internal Vertex(Vector3 place, Vector2 texture, uint color) : this(place.AsVector2(), place.Z, texture, color) { }

    /// <summary>Returns a colour multiplied by its opacity, as the graphics device needs it.</summary>
    internal static uint Premultiply(Color color, bool addsLight)
    {
        var opacity = Math.Clamp(color.A, 0, 1);
        return new Color(color.R * opacity, color.G * opacity, color.B * opacity, addsLight ? 0 : opacity).Bytes;
    }
}
