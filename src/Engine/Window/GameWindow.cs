using System.Numerics;
using Engine.Synth;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>The native window: it drives the game's frames, brings the input and shows what was drawn.</summary>
public sealed class GameWindow : IDisposable
{
    /// <summary>As long as the player drags the window's edge, the last layout is stretched.</summary>
    const float RestBeforeResize = 0.1f;

    /// <summary>In milliseconds. The system answers late, and may not grant the size at all.</summary>
    const int LongestResize = 100;

    readonly WindowOptions options;
    readonly WindowInput input = new();
    readonly Painter painter = new();
    readonly QuadRenderer sender;
    WorldRenderer? world;
    FramePacer? pace;
    Vector2 newSize, askedSize;
    float rest;
    bool focused = true, minimized;

    public GameWindow(WindowOptions options)
    {
        if (WindowSystem.FindMissingLibrary() is { } missing) throw new InvalidOperationException(missing);
        this.options = options;
        Open();
        WindowLog.Quieten();
        WindowSystem.ListenForShutdown();
        X11Events.Listen();
        Raylib.SetExitKey(KeyboardKey.Null);
        TakeFirstSize();
        if (options.Icon != null) WindowIcon.Set(options.Icon);
        if (!options.Hidden) Raylib.ClearWindowState(ConfigFlags.HiddenWindow);

        sender = new QuadRenderer();
        Atlas.Empty();
        Display.Size = PixelSize;
        Display.Painter = painter;
        Display.Window = this;
        Device.Clipboard = new WindowClipboard();
    }

    /// <summary>Over the whole screen, at its own resolution.</summary>
    public bool IsFullScreen
    {
        get => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        set { if (value != IsFullScreen) Raylib.ToggleBorderlessWindowed(); }
    }

    /// <summary>How many meshes and pictures of coats the graphics device holds.</summary>
    internal int GpuResourceCount => world?.ResourceCount ?? 0;

    internal int DrawCalls => sender.DrawCalls + (world?.DrawCalls ?? 0);

    /// <summary>In pixels.</summary>
    internal List<Vector2> Sizes => options.Shape.Choices(ScreenSize() * Density);

    static Vector2 PixelSize => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    /// <summary>In the units in which the system places windows and the pointer.</summary>
    static Vector2 OwnSize => new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());

    /// <summary>Pixels in such a unit. Never kept: it changes when the window moves to another screen.</summary>
    static float Density => PixelSize.Y / Math.Max(OwnSize.Y, 1);

    /// <summary>Opens a window, starts a game in it, and returns when the game has ended. An error ends the game, too: it closes before the error gets out.</summary>
    /// <param name="read">Reads content on another core while the window opens, which reads none.</param>
    public static void Run(WindowOptions options, Action start, Action? read = null)
    {
        NativeHeap.LimitMemory();
        PictureCache.Open(DataFolder.PathFor("cache"));
        RecipeReader.Prepare();
        Sound.Start(new SoundDevice());
        var reading = read == null ? Task.CompletedTask : Task.Run(read);
        using var window = new GameWindow(options);
        reading.GetAwaiter().GetResult();
        options.Icon?.WarmUp();
        try
        {
            start();
            window.Run();
        }
        finally { Game.Close(); }
    }

    /// <summary>One frame of the game, from its input to its picture.</summary>
    public void Frame(float seconds)
    {
        FollowSize(seconds);
        Game.Frame(seconds);
        Draw();
        Raylib.EndDrawing();
        Listen();
        Atlas.ClearIfFull();
        MemoryTrimmer.TrimWhenIdle();
    }

    /// <summary>In pixels, around the middle of the screen.</summary>
    public void Resize(Vector2 size)
    {
        IsFullScreen = false;
        askedSize = Vector2.Round(size / Density);
        var corner = Vector2.Max((ScreenSize() - askedSize) / 2, Vector2.Zero);
        Raylib.SetWindowSize((int)askedSize.X, (int)askedSize.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
        SpinWait.SpinUntil(() =>
        {
            Poll();
            return OwnSize == askedSize;
        }, LongestResize);
    }

    /// <summary>What the window shows, as the bytes of a PNG file.</summary>
    public byte[] Screenshot() => AsPng(ScreenPixels());

    /// <summary>Takes the picture now, and packs and writes it while the game goes on. One that can't be written is done without.</summary>
    public void SaveScreenshot(string file)
    {
        var pixels = ScreenPixels();
        Task.Run(() => File.WriteAllBytes(file, AsPng(pixels)));
    }

    SKBitmap ScreenPixels()
    {
        Draw();
        var screen = Raylib.LoadImageFromScreen();
        try
        {
            using var pixels = new SKBitmap();
            unsafe { pixels.InstallPixels(new(screen.Width, screen.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)screen.Data); }
            return pixels.Copy();
        }
        finally { Raylib.UnloadImage(screen); }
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

    internal void SkipFramePacing() => pace?.SkipFramePacing();

    /// <summary>Smoothing must be asked for before a window opens, but only an open one tells whether a graphics card draws.</summary>
    void Open()
    {
        WindowLog.Listen();
        Open(default);
        if (!options.Meshes) return;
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
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow | ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | wishes);
        Raylib.InitWindow((int)size.X, (int)size.Y, options.Title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("The screen lets no window open.");
    }

    void TakeFirstSize()
    {
        var least = options.Size != null || options.Hidden ? Vector2.One : WindowSizes.Min;
        var left = Display.DraggedSize ?? options.Shape.Fitting(ScreenSize());
        Raylib.SetWindowMinSize((int)least.X, (int)least.Y);
        Resize(options.Size ?? Vector2.Max(Vector2.Min(left, ScreenSize()), least) * Density);
    }

    void Run()
    {
        pace = new(Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()), TimeProvider.System);
        while (!Device.QuitRequested)
        {
            var seconds = pace.Wait(Poll, dozes: minimized || X11Events.IsWindowHidden);
            FollowAttention();
            if (minimized) continue;
            if (X11Events.IsWindowHidden || pace.SkipsDrawing || Scene.IsNew) FrameUnseen(seconds);
            else Frame(seconds);
        }
    }

    /// <summary>The game goes on, but nothing is painted or drawn.</summary>
    void FrameUnseen(float seconds)
    {
        Display.Painter = null;
        Game.Frame(seconds);
        Display.Painter = painter;
    }

    void Poll()
    {
        Raylib.PollInputEvents();
        Listen();
    }

    /// <summary>Follows each time that the library asks the system, as ending a frame does too: the next time it forgets all this.</summary>
    void Listen()
    {
        input.Read();
        if (Raylib.WindowShouldClose()) Device.QuitRequested = true;
    }

    void Draw()
    {
        Atlas.Paint();
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        if (Camera.ActiveCameras.Count > 0 || world != null) (world ??= new(sender)).Draw(Camera.ActiveCameras);
        sender.Draw(painter.Quads, Display.Size);
    }

    void FollowSize(float seconds)
    {
        var size = PixelSize;
        rest = size == newSize ? rest + seconds : 0;
        newSize = size;
        if (size == Display.Size || rest < RestBeforeResize) return;
        Display.Size = size;
        Atlas.Empty();
        if (!IsFullScreen && (OwnSize != askedSize || Display.DraggedSize != null)) Display.DraggedSize = OwnSize;
    }

    void FollowAttention()
    {
        if (focused != Raylib.IsWindowFocused())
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

    internal static Vector2 ScreenSize()
    {
        var screen = Raylib.GetCurrentMonitor();
        return new(Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen));
    }
}
