using System.Numerics;

namespace Engine;

/// <summary>Draws the overlay's plain areas and small letters, if anybody looks.</summary>
static class DebugGuiPainter
{
    const float CursorWidth = 2;

    internal static readonly Color
        Ground = Color.Ink.Fade(0.9f), Raised = new(0.11f, 0.2f, 0.45f), Lit = new(0.17f, 0.42f, 0.78f), Sunken = new(0.07f, 0.05f, 0.15f);

    static readonly TextStyle style = new() { Size = 12, Bold = false, Outline = 0, Shadow = 0, Soft = 0 };

    /// <summary>Texts are asked for in the same order each time: one that has not changed costs nothing.</summary>
    static readonly List<TextLayout> layouts = [];
    static int written;

    internal static void Begin()
    {
        written = 0;
        if (Display.Painter is not { } painter) return;
        painter.ToWindow = Matrix3x2.Identity;
        painter.PixelsPerUnit = 1;
        painter.Opacity = 1;
        painter.Layer = int.MaxValue;
    }

    internal static void Fill(Rectangle rectangle, Color color) => Display.Painter?.Fill(rectangle, color);

    /// <param name="cursor">The character before which a cursor stands.</param>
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
