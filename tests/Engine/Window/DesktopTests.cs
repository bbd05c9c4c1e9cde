using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Tests;

/// <summary>Tests of what a window manager does with the window. They have a virtual screen of their own.</summary>
public sealed class DesktopTests : IDisposable
{
    const string ScreenProgram = "/usr/bin/Xvfb", ManagerProgram = "/usr/bin/openbox", InputProgram = "/usr/bin/xdotool", Variable = "DISPLAY";
    const string Missing = "Xvfb, openbox or xdotool is not installed.";

    static readonly Vector2 screenSize = new(1200, 900);

    readonly string? previousScreen = Environment.GetEnvironmentVariable(Variable);
    readonly Process screen, manager;

    public static bool HasDesktop => GameWindowTests.HasScreen && Array.TrueForAll([ScreenProgram, ManagerProgram, InputProgram], File.Exists);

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

    [Fact(Skip = Missing, SkipUnless = nameof(HasDesktop))]
    public void FullScreenEndsAtTheFormerSizeAndPlace()
    {
        using var play = new Play();
        using var window = new GameWindow(new() { Size = new(500, 400) });
        var place = new Vector2(123, 45);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
        RunUntil(window, () => Raylib.GetWindowPosition() == place);

        Display.IsFullScreen = true;
        RunUntil(window, () => Display.Size == screenSize);
        Assert.True(Display.IsFullScreen);
        Display.ShowWindowed();
        RunUntil(window, () => (Display.Size, Raylib.GetWindowPosition()) == (new Vector2(500, 400), place));
        Assert.False(Display.IsFullScreen);
    }

    /// <summary>Another window gets the release, so the game would take the button for held until the next click.</summary>
    [Fact(Skip = Missing, SkipUnless = nameof(HasDesktop))]
    public void AMouseButtonReleasedOutsideTheWindowAfterThePointerWasFreedIsLost()
    {
        using var play = new Play();
        using var window = new GameWindow(new() { Size = new(500, 400) });
        Input("mousemove", "600", "450", "mousedown", "1");
        RunUntil(window, () => InputState.IsPressed);
        InputState.Lock(true);
        window.Frame(0.1f);
        InputState.Lock(false);
        for (var i = 0; i < 5; i++) window.Frame(0.1f);
        Assert.True(InputState.IsPressed);

        Input("mousemove", "10", "10", "mouseup", "1");
        RunUntil(window, () => InputState.WasLost(Key.MouseLeft));
    }

    /// <summary>The window manager hides the window, and the system then reports that the focus returns to it because the pointer is there.</summary>
    [Fact(Skip = Missing, SkipUnless = nameof(HasDesktop), Timeout = 60_000)]
    public Task AGameHasNoFocusWhileThePlayerLooksAtTheDesktop() => Task.Run(() =>
    {
        using var play = new Play();
        LooksAway? game = null;
        GameWindow.Run(new() { Size = new(500, 400) }, () => game = new SceneObject("Game").Add<LooksAway>());
        Assert.False(game!.HadFocus);
    }, TestContext.Current.CancellationToken);

    /// <summary>Shows the desktop for a moment, and ends when the window has the focus again.</summary>
    sealed class LooksAway : Component
    {
        /// <summary>Whether the game or the graphics library believed to have the focus while the desktop was shown.</summary>
        internal bool HadFocus { get; private set; }

        protected override void OnFirstFrame() => StartRoutine(LookAway());

        IEnumerator<Wait> LookAway()
        {
            Input("mousemove", "600", "450");
            yield return Wait.Seconds(1);
            foreach (var isAway in (bool[])[true, false])
            {
                // Now and then, the window manager misses the keys.
                while (X11Events.IsWindowHidden != isAway)
                {
                    Input("key", "super+d");
                    yield return Wait.Seconds(1);
                }
                HadFocus |= isAway && (Game.IsWindowFocused || Raylib.IsWindowFocused());
            }
            yield return Wait.Until(static () => Game.IsWindowFocused);
            Device.QuitRequested = true;
        }
    }

    [Fact(Skip = Missing, SkipUnless = nameof(HasDesktop), Timeout = 60_000)]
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

    /// <summary>Moves the mouse and presses buttons and keys as the player would.</summary>
    static void Input(params string[] actions) => Start(InputProgram, actions).WaitForExit();

    static void RunUntil(GameWindow window, Func<bool> done) => Patience.Until(() =>
    {
        window.Frame(0.1f);
        return done();
    });

    static void UseScreen(string name)
    {
        Environment.SetEnvironmentVariable(Variable, name);
        Set(Variable, name, 1);
    }

    // The graphics library reads the system's own list of variables, which .NET does not change.
    [DllImport("libc.so.6", EntryPoint = "setenv")]
    static extern int Set([MarshalAs(UnmanagedType.LPUTF8Str)] string variable, [MarshalAs(UnmanagedType.LPUTF8Str)] string value, int overwrite);
}
