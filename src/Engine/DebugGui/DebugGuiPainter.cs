using System.Numerics;

namespace Engine;

/// <summary>Draws the areas and texts of the debug windows. Does nothing if the game runs without a picture.</summary>
static class DebugGuiPainter
{
    const float CursorWidth = 2;

    internal static readonly Color
        Ground = Color.Ink.Fade(0.9f), Raised = new(0.11f, 0.2f, 0.45f), Lit = new(0.17f, 0.42f, 0.78f), Sunken = new(0.07f, 0.05f, 0.15f);

    static readonly TextStyle style = new() { Size = 12, Bold = false, Outline = 0, Shadow = 0, Soft = 0 };

    /// <summary>Text layouts of the last frame. Texts are drawn in the same order each frame, so unchanged ones need no new layout.</summary>
    static readonly List<TextLayout> layouts = [];
    static int written;

    internal static void Begin()
    {
        written = 0;
        if (Display.Painter is not { } painter) return;
        painter.ToWindow = Matrix3x2.Identity;
        painter.PixelsPerUnit = 1;
        painter.Snapping = PixelSnapping.Full;
        painter.Opacity = 1;
        painter.Layer = int.MaxValue;
    }

    internal static void Fill(Rectangle rectangle, Color color) => Display.Painter?.Fill(rectangle, color);

    /// <summary>Draws a text clipped to a rectangle.</summary>
    /// <param name="cursor">Index of the character before which a cursor is drawn; null for none.</param>
    internal static void Write(Rectangle rectangle, string text, TextAlign align, bool isRich = true, int? cursor = null)
    {
        if (Display.Painter is not { } painter) return;
        if (written == layouts.Count) layouts.Add(new());
        var layout = layouts[written++];
        layout.Set(text, new(style.Size, style.Bold, align, Rich: isRich), rectangle.Size);
        painter.PushClip(rectangle);
        TextPainter.Draw(painter, layout, new(rectangle.Min.X, rectangle.Max.Y), style, Color.White);
        if (cursor is { } character) painter.Fill(new(rectangle.Min.X + layout.PositionOf(character), rectangle.Center.Y - style.Size * 0.6f, CursorWidth, style.Size * 1.2f), Color.White);
        painter.PopClip();
    }
}
