using System.Numerics;

namespace Engine;

/// <summary>Surface on which the game is shown: a window, or only a size in tests.</summary>
public static class Display
{
    /// <summary>Ratio of width to height from which the window is wide.</summary>
    const float LeastWide = 1.2f;

    const string ChosenWidth = "window.width", ChosenHeight = "window.height";

    /// <summary>Screen size that is assumed if there is no window.</summary>
    static readonly Vector2 tallScreen = new(1080, 1920);

    /// <summary>Frames from a change of the page to the first one in which everything that belongs to the page is in place.</summary>
    const int FramesOfChange = 3;

    static Display() => Game.Resetting += () => (IsFullScreen, Quality, BottomInset, KeptFrames) = (false, Quality.High, 0, 0);

    /// <summary>Width and height in pixels of the whole window.</summary>
    public static Vector2 WindowSize
    {
        get;
        set
        {
            field = value;
            Canvas.FitAll();
        }
    } = new(1080, 1920);

    /// <summary>Height in pixels of a strip at the window's lower edge that does not belong to the game, because a banner covers it.</summary>
    public static float BottomInset
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Canvas.FitAll();
        }
    }

    /// <summary>
    /// Width and height in pixels of the game's part of the window: all of it, or what a banner leaves. Positions in pixels
    /// count from the lower left corner of this part.
    /// </summary>
    public static Vector2 Size
    {
        get => WindowSize - new Vector2(0, BottomInset);
        set => WindowSize = value + new Vector2(0, BottomInset);
    }

    /// <summary>
    /// Whether the window is wide. Otherwise, it is upright. Every layout has these two shapes. A banner doesn't count, because
    /// its own height follows from the shape.
    /// </summary>
    public static bool IsWide => WindowSize.X >= WindowSize.Y * LeastWide;

    /// <summary>The whole window as a rectangle in pixels. A banner's strip has negative heights.</summary>
    internal static Rectangle WindowArea => new(new(0, -BottomInset), WindowSize);

    /// <summary>Part of the display in pixels that no notch or rounded corner covers.</summary>
    public static Rectangle SafeArea { get => field == default ? new(Vector2.Zero, Size) : field; set; }

    /// <summary>Painter that draws the widgets. Null while nothing is shown, as in tests.</summary>
    public static Painter? Painter { get; set; }

    /// <summary>The window, or null if there is none.</summary>
    public static GameWindow? Window { get; internal set; }

    public static Quality Quality { get; set; } = Quality.High;

    /// <summary>Whether the 3D world has lighting for each pixel and soft shadows, also of people. Needs a graphics card and at least medium quality.</summary>
    public static bool HasPixelLighting => Quality > Quality.Low && !Device.DrawsInSoftware;

    public static bool IsFullScreen
    {
        get => Window?.IsFullScreen ?? field;
        set
        {
            field = value;
            if (Window != null) Window.IsFullScreen = value;
        }
    }

    /// <summary>Window sizes that the player can choose, in window units, the narrowest first. The default and <see cref="WindowedSize"/> are among them.</summary>
    public static IEnumerable<Vector2> WindowSizes => Enum.GetValues<WindowShape>().SelectMany(shape => shape.Sizes(ScreenSize))
        .Union([DefaultSize, WindowedSize]).OrderBy(size => size.X).ThenBy(size => size.Y);

    /// <summary>Size in window units that the window has when it doesn't cover the full screen. A size chosen on a larger screen is limited to this one.</summary>
    public static Vector2 WindowedSize => Vector2.Min(ChosenSize ?? Window?.WindowedSize ?? DefaultSize, ScreenSize);

    /// <summary>
    /// Window size in window units that the player has chosen from a list or by dragging the window. Restored at the next start.
    /// Null if the window was never resized.
    /// </summary>
    public static Vector2? ChosenSize
    {
        get => Kept is { } kept && new Vector2(kept.Get(ChosenWidth, 0), kept.Get(ChosenHeight, 0)) is { X: > 0, Y: > 0 } size ? size : null;
        set
        {
            Kept?.Set(ChosenWidth, (int)(value?.X ?? 0));
            Kept?.Set(ChosenHeight, (int)(value?.Y ?? 0));
        }
    }

    static Vector2 DefaultSize => FirstShape.Fitting(ScreenSize);
    static WindowShape FirstShape => Window?.Shape ?? WindowShape.Upright;
    static Vector2 ScreenSize => Window != null ? GameWindow.ScreenSize() : tallScreen;

    static Preferences? Kept => DataFolder.HasCurrent ? DataFolder.Current.Preferences : null;

    /// <summary>Returns the window size that earlier versions saved as this number, or null if it depended on the screen.</summary>
    public static Vector2? SizeNumbered(int number) => FirstShape.Sizes(ScreenSize).Cast<Vector2?>().ElementAtOrDefault(number - 1);

    /// <summary>Leaves full screen and gives the window its <see cref="WindowedSize"/>.</summary>
    public static void ShowWindowed()
    {
        if (Window != null) Window.Resize(WindowedSize * WindowPlacement.Density);
        else (IsFullScreen, Size) = (false, WindowedSize);
    }

    /// <summary>
    /// Starts the next frame without waiting. Helps work that is spread over many short frames, such as loading. The
    /// window shows only a few of them.
    /// </summary>
    public static void SkipFramePacing() => Window?.SkipFramePacing();

    /// <summary>Number of frames, with the current one, that are not shown: the window keeps its last picture. They run without waiting for the screen.</summary>
    internal static int KeptFrames { get; set; }

    /// <summary>
    /// Keeps the window's last picture for some frames, which run at once. Call this when a page or a layout changes. What belongs to it
    /// often follows one to three frames later, and would otherwise be missing in single pictures.
    /// </summary>
    public static void KeepPicture() => KeptFrames = FramesOfChange;

    /// <summary>Prepares everything that is shown in a frame, once the game has updated.</summary>
    internal static void Update()
    {
        QuadView.AdvanceAll();
        Camera.UpdateAll();
        WidgetRenderer.Update();
        Painter?.Clear();
        if (Painter != null) WidgetRenderer.Draw(Painter);
        DebugGui.Update();
    }
}

/// <summary>Quality of the graphics. Lower levels have less sharp pictures and fewer particles.</summary>
public enum Quality { Low, Medium, High }
