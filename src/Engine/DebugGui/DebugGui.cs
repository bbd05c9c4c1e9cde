using System.Numerics;

namespace Engine;

/// <summary>
/// Simple windows for developers, drawn over everything else. Listeners of <see cref="Drawing"/> describe
/// all windows anew in every frame. The same calls return what was clicked and typed. Positions are in
/// pixels from the upper left corner: of the screen for windows, of the window for its content.
/// </summary>
public static class DebugGui
{
    const float TitleHeight = 18, TextMargin = 6;

    static readonly List<Rectangle> windows = [];
    static readonly TextEdit edit = new();
    static Vector2 corner, pressedAt;
    static bool isReleased;

    static DebugGui() => Game.Resetting += Reset;

    /// <summary>Raised in every frame. Listeners draw their windows by calling the methods of this class.</summary>
    public static event Action? Drawing;

    /// <summary>Name of the text field that receives the typed text; null if there is none.</summary>
    public static string? Focused { get; set; }

    /// <summary>Draws a window with a title.</summary>
    /// <param name="content">Draws the window's content.</param>
    public static void Window(Rectangle place, string title, Action content)
    {
        var rectangle = OnScreen(place);
        windows.Add(rectangle);
        DebugGuiPainter.Fill(rectangle, DebugGuiPainter.Ground);
        var head = new Rectangle(rectangle.Min.X, rectangle.Max.Y - TitleHeight, rectangle.Width, TitleHeight);
        DebugGuiPainter.Fill(head, DebugGuiPainter.Raised);
        DebugGuiPainter.Write(head, title, TextAlign.Center);
        corner = place.Min;
        content();
        corner = Vector2.Zero;
    }

    /// <summary>Draws a text, which can contain formatting tags. Lines that don't fit are cut off: at the top if the text is aligned to the bottom.</summary>
    public static void Label(Rectangle place, string text, TextAlign align = TextAlign.TopLeft) =>
        DebugGuiPainter.Write(OnScreen(place), text, align);

    /// <summary>Draws a button.</summary>
    /// <returns>Whether the button was clicked in this frame.</returns>
    public static bool Button(Rectangle place, string text)
    {
        var rectangle = OnScreen(place);
        var isHeld = InputState.IsPressed && rectangle.Contains(pressedAt);
        DebugGuiPainter.Fill(rectangle, isHeld ? DebugGuiPainter.Raised : DebugGuiPainter.Lit);
        DebugGuiPainter.Write(rectangle, text, TextAlign.Center);
        return isReleased && rectangle.Contains(pressedAt) && rectangle.Contains(InputState.Pointer);
    }

    /// <summary>Draws an editable text field.</summary>
    /// <param name="name">Unique name that identifies the field.</param>
    /// <returns>The text, including changes made in this frame.</returns>
    public static string TextField(Rectangle place, string name, string text)
    {
        var rectangle = OnScreen(place);
        if (InputState.IsPressed && rectangle.Contains(pressedAt)) Focused = name;
        DebugGuiPainter.Fill(rectangle, DebugGuiPainter.Sunken);
        var inside = new Rectangle(rectangle.Min.X + TextMargin, rectangle.Min.Y, rectangle.Width - 2 * TextMargin, rectangle.Height);
        if (Focused != name)
        {
            DebugGuiPainter.Write(inside, text, TextAlign.Left, isRich: false);
            return text;
        }
        if (edit.Text != text) edit.Set(text);
        TextKeys.Apply(edit);
        DebugGuiPainter.Write(inside, edit.Text, TextAlign.Left, isRich: false, edit.Cursor);
        return edit.Text;
    }

    /// <summary>Whether a debug window covers this position in window pixels.</summary>
    internal static bool Covers(Vector2 point)
    {
        foreach (var window in windows)
            if (window.Contains(point)) return true;
        return false;
    }

    /// <summary>Starts a new frame: reads the mouse, then lets the listeners of <see cref="Drawing"/> draw their windows.</summary>
    internal static void Update()
    {
        if (InputState.WentDown(Key.MouseLeft)) pressedAt = InputState.Pointer;
        isReleased = InputState.WentUp(Key.MouseLeft);
        windows.Clear();
        DebugGuiPainter.Begin();
        try { Drawing?.Invoke(); }
        catch (Exception error) { Log.Error(error); }
    }

    /// <summary>Converts a position from the upper left corner of the current window to one from the lower left corner of the screen.</summary>
    static Rectangle OnScreen(Rectangle place) =>
        new(new(corner.X + place.Min.X, Display.Size.Y - corner.Y - place.Max.Y), place.Size);

    static void Reset()
    {
        Drawing = null;
        Focused = null;
        windows.Clear();
    }
}
