using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Another drawing with left and right exchanged.</summary>
sealed class MirroredDrawing(IDrawing drawing) : IDrawing
{
    public Vector2 Size => drawing.Size;
    public Margins Border => new(drawing.Border.Right, drawing.Border.Top, drawing.Border.Left, drawing.Border.Bottom);

    public void Draw(SKCanvas canvas)
    {
        canvas.Translate(Size.X, 0);
        canvas.Scale(-1, 1);
        drawing.Draw(canvas);
    }
}
