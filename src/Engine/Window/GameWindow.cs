using System.Numerics;
using Engine.Synth;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>The game's window. Runs the frames, passes on the input and shows what the game draws.</summary>
public sealed class GameWindow : IDisposable
{
    /// <summary>
    /// Seconds without a change of size until the game is laid out anew. While the player drags the window's edge, the
    /// last layout is stretched.
    /// </summary>
    const float RestBeforeResize = 0.1f;

    /// <summary>Milliseconds after which a request to the system, such as one for a new window size, counts as refused.</summary>
    const int LongestAnswer = 100;

    /// <summary>Seconds between two checks of the screen's refresh rate. A check takes up to half a millisecond.</summary>
    const float RateCheckInterval = 1;

    /// <summary>Number of the main screen, on which the system shows its own windows first.</summary>
    const int MainScreen = 0;

    /// <summary>Frames per second while another window has the focus, and while this window is hidden. Fewer frames save power.</summary>
    const int RateWithoutFocus = 30, HiddenRate = 20;

    readonly WindowOptions options;
    readonly WindowInput input = new();
    readonly Painter painter = new();
    readonly QuadRenderer quadRenderer;
    readonly ScreenWakeLock wakeLock;
    WorldRenderer? worldRenderer;
    FramePacer? framePacer;
    Vector2 newSize;
    float rest, sinceRateCheck;
    bool focused = true, minimized;
    bool hasShownUI, isPaintingPrepared;

    /// <summary>Opens a window. Throws an exception if the system lacks something that a window needs.</summary>
    public GameWindow(WindowOptions options)
    {
        if (WindowSystem.FindMissingLibrary() is { } missing) throw new InvalidOperationException(missing);
        this.options = options;
        wakeLock = new(options.Title);
        Open();
        WindowLog.Quieten();
        WindowSystem.ListenForShutdown();
        X11Events.Listen();
        Cocoa.Listen();
        SystemKeyboard.Read();
        Raylib.SetExitKey(KeyboardKey.Null);
        TakeFirstSize();
        if (options.Icon != null) WindowIcon.Set(options.Icon);
        if (!options.Hidden) Raylib.ClearWindowState(ConfigFlags.HiddenWindow);

        quadRenderer = new QuadRenderer();
        Atlas.Empty();
        Display.WindowSize = PixelSize;
        Display.Painter = painter;
        Display.Window = this;
        Device.Clipboard = new WindowClipboard();
    }

    /// <summary>Whether the window covers the whole screen, at the screen's resolution.</summary>
    public bool IsFullScreen
    {
        get => X11FullScreen.IsAvailable ? X11FullScreen.IsOn : Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        set
        {
            if (value == IsFullScreen) return;
            Unmaximize();
            var before = OwnSize;
            if (X11FullScreen.IsAvailable) X11FullScreen.Request(value);
            else
            {
                Cocoa.ShowMenuBar(!value);
                Raylib.ToggleBorderlessWindowed();
                // The library keeps this window above all others. A program to which the player switches would stay behind it.
                Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
            }
            // The size can follow a moment later. A frame in between would show the former picture in a corner.
            PollUntil(() => IsFullScreen == value && OwnSize != before);
            SettleSize();
        }
    }

    /// <summary>Number of meshes and textures that the graphics device holds.</summary>
    internal int GpuResourceCount => worldRenderer?.ResourceCount ?? 0;

    internal int DrawCalls => quadRenderer.DrawCalls + (worldRenderer?.DrawCalls ?? 0);

    /// <summary>Size in window units that the window has unless it is maximized or covers the full screen.</summary>
    internal Vector2 WindowedSize { get; private set; }

    /// <summary>
    /// Whether the window is neither maximized nor in full screen. Some systems have their own key for full screen, which only
    /// shows in the window's size.
    /// </summary>
    bool IsWindowed => !IsFullScreen && !Raylib.IsWindowMaximized() && OwnSize != ScreenSize();

    /// <summary>Shape in which the window opens at first.</summary>
    internal WindowShape Shape => options.Shape;

    static Vector2 PixelSize => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    /// <summary>Size of the window in the units in which the system places windows and the pointer.</summary>
    static Vector2 OwnSize => new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());

    /// <summary>Pixels in a window unit. Changes when the window moves to another screen, so don't store it.</summary>
    internal static float Density => PixelSize.Y / Math.Max(OwnSize.Y, 1);

    /// <summary>Opens a window, runs a game in it and returns when the game has ended. An error closes the game before it is thrown on.</summary>
    /// <param name="start">Starts the game.</param>
    /// <param name="read">Reads content in the background while the window opens, or null.</param>
    public static void Run(WindowOptions options, Action start, Action? read = null)
    {
        NativeHeap.LimitMemory();
        RecipeReader.Prepare();
        var reading = read == null ? Task.CompletedTask : Task.Run(read);
        using var window = new GameWindow(options);
        Sound.Start(new SoundDevice());
        reading.GetAwaiter().GetResult();
        try
        {
            start();
            window.Run();
        }
        finally { Game.Close(); }
    }

    /// <summary>Runs one frame of the game, from its input to the finished picture.</summary>
    /// <param name="seconds">Time since the last frame.</param>
    public void Frame(float seconds)
    {
        FollowSize(seconds);
        Game.Frame(seconds);
        if (KeepsPicture()) return;
        Draw();
        Raylib.EndDrawing();
        hasShownUI |= painter.Quads.Count > 0;
        Listen();
        PreparePainting();
        Atlas.ClearIfFull();
        MemoryTrimmer.TrimWhenIdle();
    }

    /// <summary>Gives the window a size in pixels and centres it on its screen. If it only leaves full screen, it returns to its place.</summary>
    public void Resize(Vector2 size) => Resize(size, Raylib.GetCurrentMonitor());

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
        PollUntil(() => PixelSize == Vector2.Round(WindowedSize * density));
        SettleSize();
    }

    /// <summary>Gives a maximized window its own size again. While it is maximized, it can't be resized, and full screen would end at the large size.</summary>
    void Unmaximize()
    {
        if (!Raylib.IsWindowMaximized()) return;
        var before = OwnSize;
        Raylib.RestoreWindow();
        PollUntil(() => OwnSize != before);
    }

    /// <summary>Handles the window's events until the system has carried out a request, such as one for a new size, or seems to refuse it.</summary>
    void PollUntil(Func<bool> isAnswered) =>
        SpinWait.SpinUntil(() =>
        {
            Poll();
            return isAnswered();
        }, LongestAnswer);

    /// <summary>Returns a picture of the window's contents, as the bytes of a PNG file.</summary>
    public byte[] Screenshot() => AsPng(ScreenPixels());

    /// <summary>Saves a picture of the window's contents as a PNG file. The file is written in the background, and errors are ignored.</summary>
    public void SaveScreenshot(string file)
    {
        var pixels = ScreenPixels();
        Task.Run(() => File.WriteAllBytes(file, AsPng(pixels)));
    }

    unsafe SKBitmap ScreenPixels()
    {
        Draw();
        var picture = new SKBitmap((int)PixelSize.X, (int)PixelSize.Y, SKColorType.Rgba8888, SKAlphaType.Opaque);
        // The library's function for a whole picture reads too many pixels on a scaled desktop.
        var pixels = Rlgl.ReadScreenPixels(picture.Width, picture.Height);
        new Span<byte>(pixels, picture.ByteCount).CopyTo(picture.GetPixelSpan());
        Raylib.MemFree(pixels);
        return picture;
    }

    static byte[] AsPng(SKBitmap pixels)
    {
        using var file = new MemoryStream();
        using (pixels) Png.Write(pixels, file);
        return file.ToArray();
    }

    public void Dispose()
    {
        if (Display.Window != this) return;
        Display.Painter = null;
        Display.Window = null;
        Device.Clipboard = new Clipboard();
        Atlas.Empty();
        Raylib.CloseWindow();
    }

    /// <summary>Prepares the painting of pictures at the first press, which may open a page whose pictures are not in the cache yet.</summary>
    void PreparePainting()
    {
        if (isPaintingPrepared || !InputState.IsPressed) return;
        isPaintingPrepared = true;
        options.Icon?.WarmUp();
    }

    internal void SkipFramePacing() => framePacer?.SkipFramePacing();

    /// <summary>
    /// Opens the window. With a graphics card, meshes need antialiasing, which can't be switched on later. Only an open window tells whether
    /// there is a card, so it is then opened again. Every Mac has one, and there a closed window can disturb the next one.
    /// </summary>
    void Open()
    {
        WindowLog.Listen();
        var hasCard = OperatingSystem.IsMacOS();
        Open(options.Meshes && hasCard ? ConfigFlags.Msaa4xHint : default);
        if (!options.Meshes || hasCard) return;
        if (Device.DrawsInSoftware) NativeHeap.KeepFreedMemory();
        else
        {
            Raylib.CloseWindow();
            Open(ConfigFlags.Msaa4xHint);
        }
    }

    void Open(ConfigFlags wishes)
    {
        var size = WindowSizes.Min;
        // Without AlwaysRunWindow, polling only returns once a minimized window is shown again. The game could not save or end until then.
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow | ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow | wishes);
        Raylib.InitWindow((int)size.X, (int)size.Y, options.Title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("The screen lets no window open.");
    }

    /// <summary>
    /// Gives the window its first size, on the main screen: the size that the options request, otherwise the one that the player chose last,
    /// otherwise one that fits the screen.
    /// </summary>
    void TakeFirstSize()
    {
        var least = options.Size != null || options.Hidden ? Vector2.One : WindowSizes.Min;
        var left = Display.ChosenSize ?? options.Shape.Fitting(SizeOf(MainScreen));
        Raylib.SetWindowMinSize((int)least.X, (int)least.Y);
        Resize(options.Size ?? Vector2.Max(Vector2.Min(left, SizeOf(MainScreen)), least) * Density, MainScreen);
    }

    void Run()
    {
        framePacer = new(RefreshRate(), TimeProvider.System);
        while (!Device.QuitRequested)
        {
            var seconds = framePacer.Wait(Poll, minimized || X11Events.IsWindowHidden ? HiddenRate : focused ? int.MaxValue : RateWithoutFocus);
            FollowAttention();
            wakeLock.IsHeld = Device.KeepsScreenOn && focused;
            if (minimized) continue;
            FollowRefreshRate(framePacer, seconds);
            if (X11Events.IsWindowHidden || framePacer.SkipsDrawing || Scene.IsNew) FrameUnseen(seconds);
            else Frame(seconds);
        }
    }

    /// <summary>Adopts a new refresh rate after the player has moved the window to another screen, plugged one in or changed its settings.</summary>
    void FollowRefreshRate(FramePacer pacer, float seconds)
    {
        sinceRateCheck += seconds;
        if (sinceRateCheck < RateCheckInterval) return;
        sinceRateCheck = 0;
        pacer.Rate = RefreshRate();
    }

    /// <summary>Returns the refreshes a second of the screen that shows the window, or 0 if unknown.</summary>
    static int RefreshRate()
    {
        if (Raylib.GetMonitorCount() == 0) return 0;
        var screen = Raylib.GetCurrentMonitor();
        // A screen that was just unplugged has no size. The library would crash if it were asked for the rate.
        return Raylib.GetMonitorWidth(screen) > 0 ? Raylib.GetMonitorRefreshRate(screen) : 0;
    }

    /// <summary>Runs a frame without drawing.</summary>
    void FrameUnseen(float seconds)
    {
        Display.Painter = null;
        Game.Frame(seconds);
        Display.Painter = painter;
        KeepsPicture();
    }

    /// <summary>
    /// Counts the frame that has just run if it is one of <see cref="Display.KeptFrames"/>, and makes the next one start at once. A frame in
    /// which the game has changed the window's size is one, too.
    /// </summary>
    /// <returns>Whether the window keeps its last picture in this frame.</returns>
    bool KeepsPicture()
    {
        // The game has changed the window's size. Without this, it would be laid out and clicked at the old size until the next frame.
        if (HasSettledSize)
        {
            FollowSize(0);
            Display.KeptFrames = Math.Max(Display.KeptFrames, 1);
        }
        if (Display.KeptFrames == 0) return false;
        Display.KeptFrames--;
        framePacer?.StartNextFrame();
        return true;
    }

    void Poll()
    {
        Raylib.PollInputEvents();
        Listen();
    }

    /// <summary>
    /// Reads the input. Must follow each time that the library fetches events, including at the end of a frame, because
    /// the next time it drops them.
    /// </summary>
    void Listen()
    {
        input.Read();
        if (Raylib.WindowShouldClose()) Device.QuitRequested = true;
    }

    void Draw()
    {
        Atlas.Paint();
        quadRenderer.UpdatePictures();
        Raylib.BeginDrawing();
        // The library sets this only after a change in window units. On macOS, a window on another screen can have the same size and other pixels.
        Gl.Viewport = (0, 0, (int)PixelSize.X, (int)PixelSize.Y);
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        // Preparing the world takes up to 0.3 s. The first picture of the UI comes without it, since a loading screen would cover it.
        if ((hasShownUI || painter.Quads.Count == 0) && (Camera.ActiveCameras.Count > 0 || worldRenderer != null)) DrawWorld();
        quadRenderer.Draw(painter.Quads, Display.WindowArea);
    }

    /// <summary>Draws the 3D world into the game's part of the window.</summary>
    void DrawWorld()
    {
        var window = Gl.Viewport;
        var inset = (int)MathF.Round(window.Height * Display.BottomInset / Display.WindowSize.Y);
        Gl.Viewport = window with { Bottom = inset, Height = window.Height - inset };
        (worldRenderer ??= new(quadRenderer)).Draw(Camera.ActiveCameras);
        Gl.Viewport = window;
    }

    /// <summary>Whether the window has a new size that will stay, and the game is still laid out for the old one.</summary>
    bool HasSettledSize => PixelSize != Display.WindowSize && rest >= RestBeforeResize;

    /// <summary>Makes the next frame lay out the game for the window's size, after the game itself has changed it.</summary>
    void SettleSize() => (newSize, rest) = (PixelSize, RestBeforeResize);

    /// <summary>Lays out the game anew when the window has had a new size for a moment.</summary>
    void FollowSize(float seconds)
    {
        var size = PixelSize;
        rest = size == newSize ? rest + seconds : 0;
        newSize = size;
        if (!HasSettledSize) return;
        Display.WindowSize = size;
        InputState.DropWaitingPresses();
        Atlas.Empty();
        if (IsWindowed && (OwnSize != WindowedSize || Display.ChosenSize != null)) Display.ChosenSize = WindowedSize = OwnSize;
    }

    /// <summary>
    /// Tells the game when the window gains or loses the focus, or is minimized or restored. A window that nobody can see counts as one
    /// without the focus, although some desktops leave it the keyboard.
    /// </summary>
    void FollowAttention()
    {
        if (focused != (Raylib.IsWindowFocused() && !Raylib.IsWindowMinimized() && !X11Events.IsWindowHidden))
        {
            focused = !focused;
            Game.Focus(focused);
        }
        if (minimized != Raylib.IsWindowMinimized())
        {
            minimized = !minimized;
            Game.Pause(minimized);
        }
    }

    /// <summary>Returns the size of the screen that shows the window, in window units.</summary>
    internal static Vector2 ScreenSize() => SizeOf(Raylib.GetCurrentMonitor());

    static Vector2 SizeOf(int screen) => new(Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen));
}
