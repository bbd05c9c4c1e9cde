using System.Numerics;

namespace Engine;

/// <summary>
/// Windows for developers, over everything else. Whoever wants one describes it anew in every frame, in a listener of
/// <see cref="Drawing"/>; the same calls tell what was clicked and typed. Places count pixels from an upper left
/// corner: that of the screen for a window, that of the window for what it holds.
/// </summary>
public static class Overlay
{
    const float TitleHeight = 18, TextMargin = 6;

    static readonly List<Area> windows = [];
    static readonly TextEdit edit = new();
    static Vector2 corner, pressedAt;
    static bool wasPressed, isReleased;

    static Overlay() => Game.Resetting += Reset;

    public static event Action? Drawing;

    /// <summary>The name of the text field that takes what is typed.</summary>
    public static string? Focused { get; set; }

    public static void Window(Area place, string title, Action content)
    {
        var area = OnScreen(place);
        windows.Add(area);
        OverlayPen.Fill(area, OverlayPen.Ground);
        var head = new Area(area.Min.X, area.Max.Y - TitleHeight, area.Width, TitleHeight);
        OverlayPen.Fill(head, OverlayPen.Raised);
        OverlayPen.Write(head, title, TextAlign.Center);
        corner = place.Min;
        content();
        corner = Vector2.Zero;
    }

    /// <summary>Text with tags. Lines that have no room are cut off: from a lower alignment the oldest of a log.</summary>
    public static void Label(Area place, string text, TextAlign align = TextAlign.TopLeft) =>
        OverlayPen.Write(OnScreen(place), text, align);

    /// <returns>Whether it was clicked in this frame.</returns>
    public static bool Button(Area place, string text)
    {
        var area = OnScreen(place);
        var isHeld = InputState.IsPressed && area.Contains(pressedAt);
        OverlayPen.Fill(area, isHeld ? OverlayPen.Raised : OverlayPen.Lit);
        OverlayPen.Write(area, text, TextAlign.Center);
        return isReleased && area.Contains(pressedAt) && area.Contains(InputState.Pointer);
    }

    /// <returns>The text after this frame's keys.</returns>
    public static string TextField(Area place, string name, string text)
    {
        var area = OnScreen(place);
        if (InputState.IsPressed && area.Contains(pressedAt)) Focused = name;
        OverlayPen.Fill(area, OverlayPen.Sunken);
        var inside = new Area(area.Min.X + TextMargin, area.Min.Y, area.Width - 2 * TextMargin, area.Height);
        if (Focused != name)
        {
            OverlayPen.Write(inside, text, TextAlign.Left, isRich: false);
            return text;
        }
        if (edit.Text != text) edit.Set(text);
        TextKeys.Apply(edit);
        OverlayPen.Write(inside, edit.Text, TextAlign.Left, isRich: false, edit.Cursor);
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
        OverlayPen.Begin();
        try { Drawing?.Invoke(); }
        catch (Exception error) { Log.Error(error); }
    }

    static Area OnScreen(Area place) =>
        new(new(corner.X + place.Min.X, Display.Size.Y - corner.Y - place.Max.Y), place.Size);

    static void Reset()
    {
        Drawing = null;
        Focused = null;
        windows.Clear();
    }
}
