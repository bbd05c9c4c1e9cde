using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Outline of another drawing, filled with one colour.</summary>
/// <param name="rim">Canvas units by which the outline is wider on each side.</param>
sealed class Silhouette(IDrawing drawing, float rim, Color color) : IDrawing
{
    /// <summary>Number of shifted copies that make the outline wider, with round corners.</summary>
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
        var merged = SKImageFilter.CreateMerge(copies);
        // Disposing of the copies here also keeps them alive until now. The library only holds their addresses, so the
        // garbage collector could free them during the merge.
        foreach (var copy in copies) copy.Dispose();
        return merged;
    }
}

/// <summary>Drawing with a dark contour, made from another drawing.</summary>
sealed class InkedDrawing(IDrawing drawing) : IDrawing
{
    const float Rim = 5;

    readonly Silhouette outline = new(drawing, Rim, Color.Ink);

    public Vector2 Size => outline.Size;
    public Margins Border => default;

    public void Draw(SKCanvas canvas)
    {
        outline.Draw(canvas); // the canvas is now at the drawing's corner
        drawing.Draw(canvas);
    }
}
