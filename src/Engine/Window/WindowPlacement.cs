using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Decides the size of the game's window: windowed, maximized or in full screen. Changes it for the game, and lays out the game anew when
/// the player or the desktop has changed it.
/// </summary>
/// <param name="poll">Handles the window's events.</param>
sealed class WindowPlacement(Action poll)
{
    /// <summary>
    /// Seconds without a change of size until the game is laid out anew. While the player drags the window's edge, the
    /// last layout is stretched.
    /// </summary>
    const float RestBeforeResize = 0.1f;

    /// <summary>Milliseconds after which a request to the system, such as one for a new window size, counts as refused.</summary>
    const int LongestAnswer = 100;

    /// <summary>Number of the main screen, on which the system shows its own windows first.</summary>
    const int MainScreen = 0;

    /// <summary>Latest size of the window in pixels. The game may still be laid out for the former one.</summary>
    Vector2 newSize;

    /// <summary>Seconds for which the window has kept its latest size.</summary>
    float rest;

    /// <summary>Whether the window covers the whole screen, at the screen's resolution.</summary>
    internal bool IsFullScreen
    {
        get => X11FullScreen.IsAvailable ? X11FullScreen.IsOn : Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        set
        {
            if (value == IsFullScreen) return;
            Unmaximize();
            var before = InUnits;
            if (X11FullScreen.IsAvailable) X11FullScreen.Request(value);
            else
            {
                Cocoa.ShowMenuBar(!value);
                Raylib.ToggleBorderlessWindowed();
                // The library keeps this window above all others. A program to which the player switches would stay behind it.
                Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
            }
            // The size can follow a moment later. A frame in between would show the former picture in a corner.
            PollUntil(() => IsFullScreen == value && InUnits != before);
            SettleSize();
        }
    }

    /// <summary>Size in window units that the window has unless it is maximized or covers the full screen.</summary>
    internal Vector2 WindowedSize { get; private set; }

    /// <summary>
    /// Whether the window is neither maximized nor in full screen. Some systems have their own key for full screen, which only
    /// shows in the window's size.
    /// </summary>
    bool IsWindowed => !IsFullScreen && !Raylib.IsWindowMaximized() && InUnits != ScreenSize();

    /// <summary>Whether the window has a new size that will stay, and the game is still laid out for the old one.</summary>
    bool HasSettledSize => InPixels != Display.WindowSize && rest >= RestBeforeResize;

    /// <summary>Size of the window in pixels.</summary>
    internal static Vector2 InPixels => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    /// <summary>Size of the window in the units in which the system places windows and the pointer.</summary>
    static Vector2 InUnits => new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());

    /// <summary>Pixels in a window unit. Changes when the window moves to another screen, so don't store it.</summary>
    internal static float Density => InPixels.Y / Math.Max(InUnits.Y, 1);

    /// <summary>Returns the size of the screen that shows the window, in window units.</summary>
    internal static Vector2 ScreenSize() => SizeOf(Raylib.GetCurrentMonitor());

    static Vector2 SizeOf(int screen) => new(Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen));

    /// <summary>
    /// Gives the window its first size, on the main screen: the size that the options request, otherwise the one that the player chose last,
    /// otherwise one that fits the screen.
    /// </summary>
    internal void SetInitial(WindowOptions options)
    {
        var minimum = options.Size != null || options.Hidden ? Vector2.One : WindowSizes.Min;
        var preferred = Display.ChosenSize ?? options.Shape.Fitting(SizeOf(MainScreen));
        Raylib.SetWindowMinSize((int)minimum.X, (int)minimum.Y);
        Resize(options.Size ?? Vector2.Max(Vector2.Min(preferred, SizeOf(MainScreen)), minimum) * Density, MainScreen);
    }

    /// <summary>Gives the window a size in pixels and centres it on its screen. If it only leaves full screen, it returns to its place.</summary>
    internal void Resize(Vector2 size) => Resize(size, Raylib.GetCurrentMonitor());

    void Resize(Vector2 size, int screen)
    {
        var (wasFullScreen, before) = (IsFullScreen, WindowedSize);
        IsFullScreen = false;
        Unmaximize();
        var density = Density;
        WindowedSize = Vector2.Round(size / density);
        if (wasFullScreen && WindowedSize == before) return;
        var corner = Raylib.GetMonitorPosition(screen) + Vector2.Max((SizeOf(screen) - WindowedSize) / 2, Vector2.Zero);
        Raylib.SetWindowSize((int)WindowedSize.X, (int)WindowedSize.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
        // The library reports the requested size in window units at once, but the size in pixels only when the window has it.
        PollUntil(() => InPixels == Vector2.Round(WindowedSize * density));
        SettleSize();
    }

    /// <summary>Gives a maximized window its own size again. While it is maximized, it can't be resized, and full screen would end at the large size.</summary>
    void Unmaximize()
    {
        if (!Raylib.IsWindowMaximized()) return;
        var before = InUnits;
        Raylib.RestoreWindow();
        PollUntil(() => InUnits != before);
    }

    /// <summary>Handles the window's events until the system has carried out a request, such as one for a new size, or seems to refuse it.</summary>
    void PollUntil(Func<bool> isAnswered) =>
        SpinWait.SpinUntil(() =>
        {
            poll();
            return isAnswered();
        }, LongestAnswer);

    /// <summary>Makes the present size count as settled at once, because the game itself has chosen it.</summary>
    void SettleSize() => (newSize, rest) = (InPixels, RestBeforeResize);

    /// <summary>Adopts a new size for the game's layout when the window has had it for a moment.</summary>
    /// <param name="seconds">Time since the last call.</param>
    internal void AdoptSize(float seconds)
    {
        var size = InPixels;
        rest = size == newSize ? rest + seconds : 0;
        newSize = size;
        if (!HasSettledSize) return;
        Display.WindowSize = size;
        InputState.DropWaitingPresses();
        Atlas.Empty();
        if (IsWindowed && (InUnits != WindowedSize || Display.ChosenSize != null)) Display.ChosenSize = WindowedSize = InUnits;
    }

    /// <summary>
    /// Adopts a size that the game has given the window in the frame that has just run. That frame isn't shown. Without this, the game would be
    /// laid out and clicked at the old size until the next frame.
    /// </summary>
    internal void AdoptRequestedSize()
    {
        if (!HasSettledSize) return;
        AdoptSize(0);
        Display.KeptFrames = Math.Max(Display.KeptFrames, 1);
    }
}
