using System.Diagnostics;
using Raylib_cs;

namespace Engine.Tests;

/// <summary>Tests of what a window manager does with the window. They have a virtual screen of their own.</summary>
public sealed class DesktopTests : IDisposable
{
    const string ManagerProgram = "/usr/bin/openbox", InputProgram = "/usr/bin/xdotool", RequestProgram = "/usr/bin/wmctrl";
    const string Missing = "There is no virtual screen, or openbox, xdotool or wmctrl is not installed.";

    /// <summary>Milliseconds after which a test counts as hanging.</summary>
    const int LongestTest = 60_000;

    static readonly Vector2 screenSize = new(1200, 900);

    readonly VirtualScreen screen = new((int)screenSize.X, (int)screenSize.Y);
    readonly Process manager;

    public static bool HasDesktop => GameWindowTests.HasVirtualScreen && Array.TrueForAll([ManagerProgram, InputProgram, RequestProgram], File.Exists);

    public DesktopTests()
    {
        manager = Start(ManagerProgram, "--startup", "echo ready");
        while (manager.StandardOutput.ReadLine() is not (null or "ready")) { } // warnings come first
    }

    public void Dispose()
    {
        manager.Kill();
        screen.Dispose();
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
        // A frame at the old size would flash, and one with the old layout would be distorted.
        Assert.Equal(screenSize, new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()));
        window.Frame(0.01f);
        Assert.Equal(screenSize, Display.Size);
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

    /// <summary>While a button is held whose release may be missed, the game asks X11 for the buttons. X11 may know of a release before the game has read it.</summary>
    [Fact(Skip = Missing, SkipUnless = nameof(HasDesktop))]
    public void AClickIsNotLostWhileAnotherMouseButtonIsHeldAfterThePointerWasFreed()
    {
        using var play = new Play();
        using var window = new GameWindow(new() { Size = new(500, 400) });
        Input("mousemove", "600", "450", "mousedown", "3", "mousedown", "1");
        RunUntil(window, () => InputState.IsPressed);
        X11Events.ExpectMissedButtonReleases();
        Input("mouseup", "1");
        X11Events.ReportMissedReleases();
        RunUntil(window, () => !InputState.IsPressed);
        Assert.True(InputState.WentUp(Key.MouseLeft));
    }

    /// <summary>The window manager hides the window, and the system then reports that the focus returns to it because the pointer is there.</summary>
    [Fact(Skip = Missing, SkipUnless = nameof(HasDesktop), Timeout = LongestTest)]
    public async Task AGameHasNoFocusWhileThePlayerLooksAtTheDesktop() => Assert.False((await Run<LooksAway>(TestContext.Current.CancellationToken)).HadFocus);

    /// <summary>Shows the desktop for a moment, and ends when the window has the focus again.</summary>
    sealed class LooksAway : Component
    {
        /// <summary>Whether the game or the graphics library believed to have the focus while the desktop was shown. Null if the focus has not come back.</summary>
        internal bool? HadFocus { get; private set; }

        protected override void OnFirstFrame() => StartRoutine(LookAway());

        IEnumerator<Wait> LookAway()
        {
            Input("mousemove", "600", "450");
            yield return Wait.Until(static () => X11Events.Window != 0 && X11Events.IsWindowFocused);
            // Not by its keys, since the window manager misses some, and a second press would undo a late first one.
            ShowDesktop("on");
            yield return Wait.Until(static () => X11Events.IsWindowHidden);
            yield return Wait.Seconds(1);
            var hadFocus = Game.IsWindowFocused || Raylib.IsWindowFocused();
            ShowDesktop("off");
            yield return Wait.Until(static () => Game.IsWindowFocused && !X11Events.IsWindowHidden);
            HadFocus = hadFocus;
            Device.QuitRequested = true;
        }

        static void ShowDesktop(string state) => Start(RequestProgram, "-k", state).WaitForExit();
    }

    [Fact(Skip = Missing, SkipUnless = nameof(HasDesktop), Timeout = LongestTest)]
    public async Task AMinimizedGamePausesAndCanBeEnded() => Assert.True((await Run<EndsWhenMinimized>(TestContext.Current.CancellationToken)).IsMinimized);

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

    /// <summary>Runs a game until it ends. If it hangs, it is ended before the test's time is over, since its window would disturb the next test.</summary>
    static Task<T> Run<T>(CancellationToken cancellation) where T : Component, new() => Task.Run(() =>
    {
        using var play = new Play();
        using var limit = new Timer(static _ => Device.QuitRequested = true, null, LongestTest / 2, Timeout.Infinite);
        T? game = null;
        GameWindow.Run(new() { Size = new(500, 400) }, () => game = new SceneObject("Game").Add<T>());
        return game!;
    }, cancellation);

    static Process Start(string program, params string[] options) => Process.Start(new ProcessStartInfo(program, options) { RedirectStandardOutput = true, RedirectStandardError = true })!;

    /// <summary>Moves the mouse and presses buttons and keys as the player would.</summary>
    static void Input(params string[] actions) => Start(InputProgram, actions).WaitForExit();

    static void RunUntil(GameWindow window, Func<bool> done) => Patience.Until(() =>
    {
        window.Frame(0.1f);
        return done();
    });
}
