using System.Numerics;

namespace Engine;

/// <summary>Draws the overlay's plain areas and small letters, if anybody looks.</summary>
static class OverlayPen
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

    internal static void Fill(Area area, Color color) => Display.Painter?.Fill(area, color);

    /// <param name="cursor">The character before which a cursor stands.</param>
    internal static void Write(Area area, string text, TextAlign align, bool isRich = true, int? cursor = null)
    {
        if (Display.Painter is not { } painter) return;
        if (written == layouts.Count) layouts.Add(new());
        var layout = layouts[written++];
        layout.Set(text, new(style.Size, style.Bold, align, Rich: isRich), area.Size);
        painter.PushClip(area);
        TextPainter.Draw(painter, layout, new(area.Min.X, area.Max.Y), style, Color.White);
        if (cursor is { } character) painter.Fill(new(area.Min.X + layout.PlaceOf(character), area.Center.Y - style.Size * 0.6f, CursorWidth, style.Size * 1.2f), Color.White);
        painter.PopClip();
    }
}
