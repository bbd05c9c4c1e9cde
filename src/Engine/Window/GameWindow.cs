using System.Numerics;
using Engine.Synth;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The game's window. Runs the frames, passes on the input and shows what the game draws. <see cref="WindowPlacement"/> decides how large
/// it is.
/// </summary>
public sealed class GameWindow : IDisposable
{
    /// <summary>Seconds between two checks of the screen's refresh rate. A check takes up to half a millisecond.</summary>
    const float RateCheckInterval = 1;

    /// <summary>Frames per second while another window has the focus, and while this window is hidden. Fewer frames save power.</summary>
    const int RateWithoutFocus = 30, HiddenRate = 20;

    readonly WindowOptions options;
    readonly WindowPlacement placement;
    readonly WindowInput input = new();
    readonly Painter painter = new();
    readonly QuadRenderer quadRenderer;
    readonly ScreenWakeLock wakeLock;
    WorldRenderer? worldRenderer;
    FramePacer? framePacer;
    float sinceRateCheck;
    bool focused = true, minimized;
    bool hasShownUI, isPaintingPrepared;

    /// <summary>Opens a window. Throws an exception if the system lacks something that a window needs.</summary>
    public GameWindow(WindowOptions options)
    {
        if (WindowSystem.FindMissingLibrary() is { } missing) throw new InvalidOperationException(missing);
        this.options = options;
        placement = new(Poll);
        wakeLock = new(options.Title);
        Open();
        WindowLog.Quieten();
        WindowSystem.ListenForShutdown();
        X11Events.Listen();
        Cocoa.Listen();
        SystemKeyboard.Read();
        Raylib.SetExitKey(KeyboardKey.Null);
        placement.SetInitial(options);
        if (options.Icon != null) WindowIcon.Set(options.Icon);
        if (!options.Hidden) Raylib.ClearWindowState(ConfigFlags.HiddenWindow);

        quadRenderer = new QuadRenderer();
        Atlas.Empty();
        Display.WindowSize = WindowPlacement.InPixels;
        Display.Painter = painter;
        Display.Window = this;
        Device.Clipboard = new WindowClipboard();
    }

    /// <inheritdoc cref="WindowPlacement.IsFullScreen"/>
    public bool IsFullScreen { get => placement.IsFullScreen; set => placement.IsFullScreen = value; }

    /// <inheritdoc cref="WindowPlacement.WindowedSize"/>
    internal Vector2 WindowedSize => placement.WindowedSize;

    /// <summary>Number of meshes and textures that the graphics device holds.</summary>
    internal int GpuResourceCount => worldRenderer?.ResourceCount ?? 0;

    internal int DrawCalls => quadRenderer.DrawCalls + (worldRenderer?.DrawCalls ?? 0);

    /// <summary>Shape in which the window opens at first.</summary>
    internal WindowShape Shape => options.Shape;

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

    /// <summary>Runs one frame of the game, from its input to the finished picture.</summary>
    /// <param name="seconds">Time since the last frame.</param>
    public void Frame(float seconds)
    {
        placement.AdoptSize(seconds);
        Game.Frame(seconds);
        placement.AdoptRequestedSize();
        if (TryKeepPicture()) return;
        Draw();
        Raylib.EndDrawing();
        hasShownUI |= painter.Quads.Count > 0;
        Listen();
        PreparePainting();
        Atlas.ClearIfFull();
        MemoryTrimmer.TrimWhenIdle();
    }

    /// <summary>Runs a frame without drawing.</summary>
    void FrameUnseen(float seconds)
    {
        Display.Painter = null;
        Game.Frame(seconds);
        Display.Painter = painter;
        placement.AdoptRequestedSize();
        TryKeepPicture();
    }

    /// <summary>Keeps the window's last picture if this frame is one of <see cref="Display.KeptFrames"/>. The next frame then starts at once.</summary>
    /// <returns>False if this frame is to be shown.</returns>
    bool TryKeepPicture()
    {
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
        Gl.Viewport = (0, 0, (int)WindowPlacement.InPixels.X, (int)WindowPlacement.InPixels.Y);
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

    internal void SkipFramePacing() => framePacer?.SkipFramePacing();

    /// <summary>Prepares the painting of pictures at the first press, which may open a page whose pictures are not in the cache yet.</summary>
    void PreparePainting()
    {
        if (isPaintingPrepared || !InputState.IsPressed) return;
        isPaintingPrepared = true;
        options.Icon?.WarmUp();
    }

    /// <inheritdoc cref="WindowPlacement.Resize(Vector2)"/>
    public void Resize(Vector2 size) => placement.Resize(size);

    /// <inheritdoc cref="WindowPlacement.ScreenSize"/>
    internal static Vector2 ScreenSize() => WindowPlacement.ScreenSize();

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
        var picture = new SKBitmap((int)WindowPlacement.InPixels.X, (int)WindowPlacement.InPixels.Y, SKColorType.Rgba8888, SKAlphaType.Opaque);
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

    public void Dispose()
    {
        if (Display.Window != this) return;
        Display.Painter = null;
        Display.Window = null;
        Device.Clipboard = new Clipboard();
        Atlas.Empty();
        Raylib.CloseWindow();
    }
}
