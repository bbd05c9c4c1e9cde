using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>What a picture consists of, before it has a size in pixels. It is drawn on any thread.</summary>
interface IDrawing
{
    /// <summary>In canvas units.</summary>
    Vector2 Size { get; }
    Margins Border { get; }

    /// <summary>Fills the area from (0, 0) to its size.</summary>
    void Draw(SKCanvas canvas);
}
