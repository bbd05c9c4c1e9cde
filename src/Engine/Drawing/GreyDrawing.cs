using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Another drawing without its colours.</summary>
sealed class GreyDrawing(IDrawing drawing) : IDrawing
{
    /// <summary>How much the eye makes of red, green and blue, in greys as cool as the rest: ink stays ink.</summary>
    static readonly float[] matrix =
    [
        0.183f, 0.628f, 0.061f, 0, 0.050f,
        0.219f, 0.752f, 0.073f, 0, -0.029f,
        0.185f, 0.634f, 0.062f, 0, 0.185f,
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
