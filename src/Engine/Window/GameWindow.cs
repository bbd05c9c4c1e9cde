using System.Numerics;
using Engine.Synth;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>The native window: it drives the game's frames, brings the input and shows what was drawn.</summary>
public sealed class GameWindow : IDisposable
{
    const float PhoneShape = 9f / 16;

    /// <summary>The part of the screen's height that the window takes at first.</summary>
    const float ScreenPart = 0.85f;

    /// <summary>Of the windows that the player can choose besides.</summary>
    static readonly float[] fixedHeights = [640, 800, 960, 1280, 1600, 1920];

    /// <summary>As long as the player drags the window's edge, the last layout is stretched.</summary>
    const float RestBeforeResize = 0.1f;

    /// <summary>In milliseconds. The system answers late, and may not grant the size at all.</summary>
    const int LongestResize = 100;

    /// <summary>In seconds: with the rest of the frame it stays below two frames of a usual screen.</summary>
    const double LongestPainting = 0.012;

    readonly WindowInput input = new();
    readonly Painter painter = new();
    readonly QuadSender sender;
    WorldSender? world;
    Vector2 newSize;
    float rest;
    bool focused = true, minimized;

    public GameWindow(string title, WindowOptions? options = null)
    {
        if (Screen.Missing() is { } missing) throw new InvalidOperationException(missing);
        options ??= new();
        WindowLog.Listen();
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow | ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(540, 960, title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("The screen lets no window open.");
        Screen.Watch();
        ButtonEvents.Listen();
        Raylib.SetExitKey(KeyboardKey.Null);
        Resize(options.Size ?? FittingSize());
        if (options.Icon != null) WindowIcon.Set(options.Icon);
        if (!options.Hidden) Raylib.ClearWindowState(ConfigFlags.HiddenWindow);

        sender = new QuadSender();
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

    internal int DrawCalls => sender.Calls + (world?.Calls ?? 0);

    static Vector2 PixelSize => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    /// <summary>Opens a window, starts a game in it, and returns when the game has ended.</summary>
    public static void Run(string title, Action start, WindowOptions? options = null)
    {
        PictureCache.Open(DataFolder.PathFor("cache"));
        Recipe.Prepare();
        using var window = new GameWindow(title, options);
        Sound.Start(new SoundDevice());
        start();
        window.Run();
    }

    public static void Run(string title, string scene, WindowOptions? options = null) => Run(title, () => Scene.Load(scene), options);

    /// <summary>One frame of the game, from its input to its picture.</summary>
    public void Frame(float seconds)
    {
        FollowSize(seconds);
        Game.Frame(seconds);
        Draw(LongestPainting);
        Raylib.EndDrawing();
        Listen();
        Atlas.Tidy();
    }

    /// <summary>In pixels, around the middle of the screen.</summary>
    public void Resize(Vector2 size)
    {
        IsFullScreen = false;
        var corner = Vector2.Max((ScreenSize() - size) / 2, Vector2.Zero);
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
        SpinWait.SpinUntil(() =>
        {
            Poll();
            return PixelSize == size;
        }, LongestResize);
    }

    /// <summary>What the window shows, as the bytes of a PNG file.</summary>
    public byte[] Screenshot()
    {
        Draw(double.PositiveInfinity);
        var screen = Raylib.LoadImageFromScreen();
        try
        {
            using var pixels = new SKBitmap();
            unsafe { pixels.InstallPixels(new(screen.Width, screen.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)screen.Data); }
            using var file = new MemoryStream();
            Png.Write(pixels, file);
            return file.ToArray();
        }
        finally { Raylib.UnloadImage(screen); }
    }

    public void Dispose()
    {
        Display.Painter = null;
        Display.Window = null;
        Device.Clipboard = new Clipboard();
        Raylib.CloseWindow();
    }

    void Run()
    {
        var pace = new FramePace(Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()));
        while (!Device.QuitRequested)
        {
            var seconds = pace.Wait(Poll);
            FollowAttention();
            if (!minimized) Frame(seconds);
        }
        Game.Close();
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

    void Draw(double patience)
    {
        Atlas.Paint(patience);
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        if (Camera.Looking.Count > 0 || world != null) (world ??= new(sender)).Draw(Camera.Looking);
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
    }

    void FollowAttention()
    {
        if (focused != Raylib.IsWindowFocused()) Game.Focus(focused = !focused);
        if (minimized != Raylib.IsWindowMinimized()) Game.Pause(minimized = !minimized);
    }

    static Vector2 FittingSize() => PhoneSize(ScreenSize().Y * ScreenPart);
    static Vector2 PhoneSize(float height) => new(MathF.Round(height * PhoneShape), MathF.Round(height));

    internal static List<Vector2> SizesFor(Vector2 screen) =>
        [PhoneSize(screen.Y * ScreenPart), .. fixedHeights.Where(height => height < screen.Y).Select(PhoneSize)];

    internal static Vector2 ScreenSize()
    {
        var screen = Raylib.GetCurrentMonitor();
        return new(Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen));
    }
}

/// <summary>How a window opens.</summary>
public sealed record WindowOptions
{
    /// <summary>In pixels. Without it the window has a phone's shape and fits the screen.</summary>
    public Vector2? Size { get; init; }

    public Picture? Icon { get; init; }

    /// <summary>Draws without being seen, for tests; it can be larger than the screen.</summary>
    public bool Hidden { get; init; }
}
