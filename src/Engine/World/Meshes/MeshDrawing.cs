using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Picture of a mesh, such as an icon. Drawn by the processor without a window, so it can be painted and cached like other pictures.</summary>
/// <param name="Team">Team colour, or null for white.</param>
sealed record MeshDrawing(Mesh Mesh, Color? Team = null) : IDrawing
{
    /// <summary>Factor by which the picture is drawn larger and then reduced, for smooth edges.</summary>
    const int Oversampling = 3;

    const int LargestSide = 2048;

    /// <summary>Share of the picture that stays empty on each side.</summary>
    const float Margin = 0.04f;

    /// <summary>Distance of the viewer, in radii of the mesh.</summary>
    const float Distance = 7;

    /// <summary>Direction to the sun as the viewer sees it.</summary>
    static readonly Vector3 toSun = Vector3.Normalize(new(-0.5f, 0.65f, -0.6f));

    /// <summary>Colour of the sunlight.</summary>
    static readonly Vector3 sun = new(0.74f, 0.66f, 0.52f);

    /// <summary>Colours of the light that comes from the sky and from the ground.</summary>
    static readonly Vector3 sky = new(0.5f, 0.54f, 0.66f), ground = new(0.46f, 0.38f, 0.4f);

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public Vector2 Size => new(256);
    public Margins Border => default;

    /// <summary>Cache key, equal for meshes that look the same.</summary>
    internal string Key
    {
        get
        {
            var print = new ContentHash();
            foreach (var corner in Mesh.Vertices)
                print.Add<double>(corner.Position.X, corner.Position.Y, corner.Position.Z, corner.Normal, corner.Color, corner.Glow, corner.Shade);
            return print.Add(Mesh.Triangles).Add(Mesh.PreviewAngles).ToString();
        }
    }

    public void Draw(SKCanvas canvas)
    {
        if (Mesh.Triangles.IsEmpty) return;
        var side = Math.Clamp((int)(Size.X * Math.Abs(canvas.TotalMatrix.ScaleX) * Oversampling), 1, LargestSide);
        var turn = Matrix4x4.CreateRotationY(float.DegreesToRadians(Mesh.PreviewAngles.Y)) * Matrix4x4.CreateRotationX(-float.DegreesToRadians(Mesh.PreviewAngles.X));
        var corners = Mesh.Vertices.ToArray();
        var rasterizer = new Rasterizer(side, Fit([.. corners.Select(corner => Project(corner.Position, turn))], side), [.. corners.Select(corner => Light(corner, turn))]);
        for (var i = 0; i < Mesh.Triangles.Length; i += 3) rasterizer.Fill(Mesh.Triangles[i], Mesh.Triangles[i + 1], Mesh.Triangles[i + 2]);
        using var image = SKImage.FromPixelCopy(new(side, side, SKColorType.Rgba8888, SKAlphaType.Premul), MemoryMarshal.AsBytes(rasterizer.Pixels.AsSpan()));
        canvas.DrawImage(image, SKRect.Create(Size.X, Size.Y), smooth);
    }

    /// <summary>Projects a vertex with perspective. Z is greater for nearer points, and linear across the picture.</summary>
    Vector3 Project(Vector3 place, Matrix4x4 turn)
    {
        var seen = Vector3.Transform((place - Mesh.Centre) / Mesh.Radius, turn);
        return (seen with { Z = 1 }) / (seen.Z + Distance);
    }

    /// <summary>Centres projected points in a square of pixels, with y downwards.</summary>
    static Vector3[] Fit(Vector3[] places, int side)
    {
        var (min, max) = (places.Aggregate(Vector3.Min), places.Aggregate(Vector3.Max));
        var scale = side * (1 - 2 * Margin) / Math.Max(max.X - min.X, max.Y - min.Y);
        return [.. places.Select(place => (place - (min + max) / 2) * new Vector3(scale, -scale, 1) + new Vector3(side / 2f, side / 2f, 0))];
    }

    Vector3 Light(MeshVertex corner, Matrix4x4 turn)
    {
        var normal = Vector3.TransformNormal(corner.Facing, turn);
        var color = corner.ColorIn(Team ?? Color.White);
        var light = sun * Math.Max(0, Vector3.Dot(normal, toSun)) + Vector3.Lerp(ground, sky, corner.Facing.Y / 2 + 0.5f) + new Vector3(corner.Glow / ShapeStyle.FullGlow);
        return new Vector3(color.R, color.G, color.B) * corner.Shade / 255 * Vector3.SquareRoot(light);
    }

    /// <summary>Draws triangles into a square of pixels. Each pixel shows the nearest triangle.</summary>
    sealed class Rasterizer(int side, Vector3[] places, Vector3[] colors)
    {
        readonly float[] nearness = [.. Enumerable.Repeat(float.MinValue, side * side)];

        internal uint[] Pixels { get; } = new uint[side * side];

        internal void Fill(int first, int second, int third)
        {
            var a = places[first].AsVector2();
            var b = places[second].AsVector2();
            var c = places[third].AsVector2();
            var whole = Outline.Orientation(a, b, c);
            if (!(whole > 0)) return; // it faces away
            var (min, max) = (Vector2.Min(a, Vector2.Min(b, c)), Vector2.Max(a, Vector2.Max(b, c)));
            for (var y = (int)min.Y; y <= max.Y; y++)
                for (var x = (int)min.X; x <= max.X; x++)
                {
                    var pixel = new Vector2(x + 0.5f, y + 0.5f);
                    var share = new Vector3(Outline.Orientation(b, c, pixel), Outline.Orientation(c, a, pixel), Outline.Orientation(a, b, pixel)) / whole;
                    var near = Vector3.Dot(share, new(places[first].Z, places[second].Z, places[third].Z));
                    if (share.X < 0 || share.Y < 0 || share.Z < 0 || near <= nearness[y * side + x]) continue;
                    var color = colors[first] * share.X + colors[second] * share.Y + colors[third] * share.Z;
                    nearness[y * side + x] = near;
                    Pixels[y * side + x] = new Color(color.X, color.Y, color.Z).Bytes;
                }
        }
    }
}
