using System.Numerics;

namespace Engine;

/// <summary>
/// Windows for developers, over everything else. Whoever wants one describes it anew in every frame, in a listener of
/// <see cref="Drawing"/>; the same calls tell what was clicked and typed. Places count pixels from an upper left
/// corner: that of the screen for a window, that of the window for what it holds.
/// </summary>
public static class DebugGui
{
    const float TitleHeight = 18, TextMargin = 6;

    static readonly List<Rectangle> windows = [];
    static readonly TextEdit edit = new();
    static Vector2 corner, pressedAt;
    static bool wasPressed, isReleased;

    static DebugGui() => Game.Resetting += Reset;

    public static event Action? Drawing;

    /// <summary>The name of the text field that takes what is typed.</summary>
    public static string? Focused { get; set; }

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

    /// <summary>Text with tags. Lines that have no room are cut off: from a lower alignment the oldest of a log.</summary>
    public static void Label(Rectangle place, string text, TextAlign align = TextAlign.TopLeft) =>
        DebugGuiPainter.Write(OnScreen(place), text, align);

    /// <returns>Whether it was clicked in this frame.</returns>
    public static bool Button(Rectangle place, string text)
    {
        var rectangle = OnScreen(place);
        var isHeld = InputState.IsPressed && rectangle.Contains(pressedAt);
        DebugGuiPainter.Fill(rectangle, isHeld ? DebugGuiPainter.Raised : DebugGuiPainter.Lit);
        DebugGuiPainter.Write(rectangle, text, TextAlign.Center);
        return isReleased && rectangle.Contains(pressedAt) && rectangle.Contains(InputState.Pointer);
    }

    /// <returns>The text after this frame's keys.</returns>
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

    /// <summary>Whether a window lies between this point and the game.</summary>
    internal static bool Covers(Vector2 point)
    {
        foreach (var window in windows)
            if (window.Contains(point)) return true;
        return false;
    }

    internal static void Update()
    {
        if (InputState.IsPressed && !wasPressed) pressedAt = InputState.Pointer;
        isReleased = wasPressed && !InputState.IsPressed;
        wasPressed = InputState.IsPressed;
        windows.Clear();
        DebugGuiPainter.Begin();
        try { Drawing?.Invoke(); }
        catch (Exception error) { Log.Error(error); }
    }

    static Rectangle OnScreen(Rectangle place) =>
        new(new(corner.X + place.Min.X, Display.Size.Y - corner.Y - place.Max.Y), place.Size);

    static void Reset()
    {
        Drawing = null;
        Focused = null;
        windows.Clear();
    }
}
