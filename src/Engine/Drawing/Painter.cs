using System.Numerics;

namespace Engine;

/// <summary>
/// Collects what a frame shows as one list of quads. Widgets draw in their own coordinates, y up;
/// <see cref="ToWindow"/> leads from there to the window's pixels, counted from its lower left corner.
/// </summary>
public sealed class Painter
{
    public Matrix3x2 ToWindow { get; set; } = Matrix3x2.Identity;

    /// <summary>Multiplies the opacity of all that is drawn.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>Higher layers cover lower ones, whatever is drawn first.</summary>
    public int Layer { get; set; }

    /// <summary>Cuts what follows to this area of the window, and to the areas set before it.</summary>
    public void PushClip(Area window) { }
    public void PopClip() { }

    public void Fill(Area area, Color color) { }
    public void Draw(Picture picture, Area area, Color tint) { }

    /// <summary>Keeps the picture's border in shape while the middle stretches.</summary>
    public void DrawSliced(Picture picture, Area area, Margins border, Color tint) { }
    public void DrawPart(Picture picture, Area area, FillKind kind, float amount, Color tint) { }
}
