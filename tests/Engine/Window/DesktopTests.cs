using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Tests;

/// <summary>Tests of what a window manager does with the window. They have a virtual screen of their own.</summary>
public sealed class DesktopTests : IDisposable
{
    const string ScreenProgram = "/usr/bin/Xvfb", ManagerProgram = "/usr/bin/openbox", Variable = "DISPLAY";

    static readonly Vector2 screenSize = new(1200, 900);

    readonly string? previousScreen = Environment.GetEnvironmentVariable(Variable);
    readonly Process screen, manager;

    public static bool HasDesktop => GameWindowTests.HasScreen && File.Exists(ScreenProgram) && File.Exists(ManagerProgram);

    public DesktopTests()
    {
        screen = Start(ScreenProgram, "-displayfd", "1", "-noreset", "-nolisten", "tcp", "-screen", "0", $"{screenSize.X}x{screenSize.Y}x24");
        UseScreen(":" + screen.StandardOutput.ReadLine());
        manager = Start(ManagerProgram, "--startup", "echo ready");
        manager.StandardOutput.ReadLine();
    }

    public void Dispose()
    {
        manager.Kill();
        screen.Kill();
        UseScreen(previousScreen!);
    }

    [Fact(Skip = "Xvfb or openbox is not installed.", SkipUnless = nameof(HasDesktop))]
    public void FullScreenEndsAtTheFormerSizeAndPlace()
    {
        using var play = new Play();
        using var window = new GameWindow(new() { Size = new(500, 400) });
        var place = new Vector2(123, 45);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
        FrameUntil(() => Raylib.GetWindowPosition() == place);

        Display.IsFullScreen = true;
        FrameUntil(() => Display.Size == screenSize);
        Assert.True(Display.IsFullScreen);
        Display.ShowWindowed();
        FrameUntil(() => (Display.Size, Raylib.GetWindowPosition()) == (new Vector2(500, 400), place));
        Assert.False(Display.IsFullScreen);

        void FrameUntil(Func<bool> done) => Patience.Until(() =>
        {
            window.Frame(0.1f);
            return done();
        });
    }

    [Fact(Skip = "Xvfb or openbox is not installed.", SkipUnless = nameof(HasDesktop), Timeout = 60_000)]
    public Task AMinimizedGamePausesAndCanBeEnded() => Task.Run(() =>
    {
        using var play = new Play();
        EndsWhenMinimized? game = null;
        GameWindow.Run(new() { Size = new(500, 400) }, () => game = new SceneObject("Game").Add<EndsWhenMinimized>());
        Assert.True(game!.IsMinimized);
    }, TestContext.Current.CancellationToken);

    /// <summary>Minimizes the window in its first frame. Once the game has paused, the system asks it to end, as it does when the user logs out.</summary>
    sealed class EndsWhenMinimized : Component
    {
        internal bool IsMinimized { get; private set; }

        protected override void OnFirstFrame() => Raylib.MinimizeWindow();

        protected override void OnPause(bool paused)
        {
            IsMinimized = paused;
            Task.Delay(200).ContinueWith(_ => Device.QuitRequested = true);
        }
    }

    static Process Start(string program, params string[] options) => Process.Start(new ProcessStartInfo(program, options) { RedirectStandardOutput = true, RedirectStandardError = true })!;

    static void UseScreen(string name)
    {
        Environment.SetEnvironmentVariable(Variable, name);
        Set(Variable, name, 1);
    }

    // The graphics library reads the system's own list of variables, which .NET does not change.
    [DllImport("libc.so.6", EntryPoint = "setenv")]
    static extern int Set([MarshalAs(UnmanagedType.LPUTF8Str)] string variable, [MarshalAs(UnmanagedType.LPUTF8Str)] string value, int overwrite);
}
