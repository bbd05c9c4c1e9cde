using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Another drawing without its colours.</summary>
sealed class GreyDrawing(IDrawing drawing) : IDrawing
{
    /// <summary>How much the eye makes of red, green and blue.</summary>
    static readonly float[] matrix =
    [
        0.21f, 0.72f, 0.07f, 0, 0,
        0.21f, 0.72f, 0.07f, 0, 0,
        0.21f, 0.72f, 0.07f, 0, 0,
        0, 0, 0, 1, 0,
    ];

    public Vector2 Size => drawing.Size;
    public Margins Border => drawing.Border;

    public void Draw(SKCanvas canvas)
    {
        using var filter = SKColorFilter.CreateColorMatrix(matrix);
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(paint);
        drawing.Draw(canvas);
        canvas.Restore();
    }
}
