using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The outline of another drawing in one colour, wider on each side by the rim.</summary>
sealed class Silhouette(IDrawing drawing, float rim, Color color) : IDrawing
{
    /// <summary>Copies of the shape in a circle make it wider, with round corners.</summary>
    const int Copies = 24;

    public Vector2 Size => drawing.Size + new Vector2(2 * rim);
    public Margins Border => default;

    public void Draw(SKCanvas canvas)
    {
        canvas.Translate(rim, rim);
        using var fill = SKColorFilter.CreateBlendMode((SKColor)new SKColorF(color.R, color.G, color.B, color.A), SKBlendMode.SrcIn);
        using var wider = rim > 0 ? Widen() : null;
        using var paint = new SKPaint { ColorFilter = fill, ImageFilter = wider };
        canvas.SaveLayer(paint);
        drawing.Draw(canvas);
        canvas.Restore();
    }

    SKImageFilter Widen()
    {
        var copies = new SKImageFilter[Copies];
        for (var i = 0; i < Copies; i++)
        {
            var (y, x) = MathF.SinCos(MathF.Tau * i / Copies);
            copies[i] = SKImageFilter.CreateOffset(x * rim, y * rim);
        }
        return SKImageFilter.CreateMerge(copies);
    }
}

/// <summary>Another drawing before its own outline in ink.</summary>
sealed class InkedDrawing(IDrawing drawing) : IDrawing
{
    const float Rim = 5;

    readonly Silhouette outline = new(drawing, Rim, Color.Ink);

    public Vector2 Size => outline.Size;
    public Margins Border => default;

    public void Draw(SKCanvas canvas)
    {
        outline.Draw(canvas); // which leaves the canvas at the corner of the drawing
        drawing.Draw(canvas);
    }
}
