using SkiaSharp;

namespace Engine.Tests;

/// <summary>Tests that need a screen. A virtual one is enough.</summary>
public class GameWindowTests
{
    const string Arrow = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10"><rect width="5" height="10" fill="#f00"/><rect x="5" width="5" height="10" fill="#0f0"/></svg>
        """;

    /// <summary>Whether tests can open a window that belongs to X11.</summary>
    public static bool HasX11 => OperatingSystem.IsLinux() && WindowFactAttribute.CanOpen;
    public static bool HasVirtualScreen => HasX11 && VirtualScreen.IsShared;

    [WindowFact]
    public void QuadsAreDrawnInTheRightColoursWithOneDrawCall()
    {
        using var play = new Play(("arrow.svg", Arrow));
        using var window = new GameWindow(new() { Hidden = true, Size = new(300, 200), Icon = Resources.Load<Picture>("arrow") });
        Assert.Equal(new Vector2(300, 200), Display.Size);
        OnEachFrame(Draw);
        window.Frame(0.01f);

        using var shot = SKBitmap.Decode(window.Screenshot());
        Assert.Equal((300, 200), (shot.Width, shot.Height));
        AssertColor(shot, 15, 15, 0xff0000);    // the picture, red on its left
        AssertColor(shot, 25, 15, 0x00ff00);
        AssertColor(shot, 45, 15, 0x00ff00);    // mirrored
        AssertColor(shot, 55, 15, 0xff0000);
        AssertColor(shot, 85, 15, 0x8080ff);    // half blue on white
        AssertColor(shot, 115, 15, 0xff8000);   // green light added to red
        AssertColor(shot, 145, 15, 0x0000ff);   // a higher layer, drawn first
        AssertColor(shot, 299, 199, 0x000000);
        Assert.Equal(1, window.DrawCalls);
        Assert.Empty(play.Errors);
    }

    [Fact(Skip = "There is no virtual screen.", SkipUnless = nameof(HasVirtualScreen))]
    public void AScreenshotIsAsLargeAsTheWindowOnAScaledDesktop()
    {
        using var screen = new VirtualScreen(1200, 900, scale: 2);
        using var play = new Play();
        using var window = new GameWindow(new() { Hidden = true, Size = new(300, 200) });
        using var shot = SKBitmap.Decode(window.Screenshot());
        Assert.Equal((300, 200), (shot.Width, shot.Height));
    }

    [Fact(Skip = "There is no virtual screen.", SkipUnless = nameof(HasVirtualScreen))]
    public void AnEmptyClipboardHasAnEmptyText()
    {
        using var screen = new VirtualScreen(1200, 900);
        using var play = new Play();
        using var window = new GameWindow(new() { Hidden = true, Size = new(300, 200) });
        Assert.Equal("", Device.Clipboard.Text);
    }

    [WindowFact]
    public void AnErrorAtTheStartStillClosesAndSavesTheGame()
    {
        using var play = new Play().WithSaves();
        var error = Assert.Throws<InvalidOperationException>(() => GameWindow.Run(new() { Hidden = true, Size = new(300, 200) }, () =>
        {
            new SceneObject("Game").Add<SavesAtTheEnd>();
            throw new InvalidOperationException("no scene");
        }));
        Assert.Equal(("no scene", 1), (error.Message, DataFolder.Current.Preferences.Get("saved", 0)));
    }

    sealed class SavesAtTheEnd : Component
    {
        protected override void OnClosing() => DataFolder.Current.Preferences.Set("saved", 1);
    }

    [WindowFact]
    public void ManyQuadsAndLargePicturesAreDrawnCompletely()
    {
        using var play = new Play();
        using var window = new GameWindow(new() { Hidden = true, Size = new(300, 200) });
        OnEachFrame(painter =>
        {
            for (var i = 0; i < 20_000; i++) painter.Fill(new(i % 200, i / 200, 1, 1), Color.White);
            painter.DrawRegion(Atlas.Add(4000, 4000, static pixels => pixels.Erase(SKColors.Red)), new(200, 0, 50, 100), Color.White);
            painter.DrawRegion(Atlas.Add(4000, 4000, static pixels => pixels.Erase(SKColors.Blue)), new(250, 0, 50, 100), Color.White);
            painter.Fill(new(0, 0, 10, 10), Color.Black);
        });
        window.Frame(0.01f);

        using var shot = SKBitmap.Decode(window.Screenshot());
        foreach (var (x, y, color) in new[] { (5, 195, 0x000000), (15, 195, 0xffffff), (199, 101, 0xffffff), (225, 150, 0xff0000), (275, 150, 0x0000ff) })
            AssertColor(shot, x, y, (uint)color);
    }

    [WindowFact]
    public void APictureStaysTheSameWhenTheAtlasGrows()
    {
        using var play = new Play(("arrow.svg", Arrow));
        using var window = new GameWindow(new() { Hidden = true, Size = new(300, 200) });
        OnEachFrame(Draw);
        window.Frame(0.01f);
        var before = window.Screenshot();
        Atlas.Add(600, 700, static pixels => pixels.Erase(SKColors.Blue));
        window.Frame(0.01f);
        Assert.Equal(before, window.Screenshot());
    }

    [WindowFact]
    public void PicturesAreSharpAfterAResize()
    {
        using var play = new Play(("arrow.svg", Arrow));
        using var window = new GameWindow(new() { Hidden = true, Size = new(300, 200) });
        var arrow = Resources.Load<Picture>("arrow")!;
        OnEachFrame(painter => painter.Draw(arrow, new(Vector2.Zero, Display.Size), Color.White));
        window.Frame(0.01f);
        Settle(window, () => window.Resize(new(400, 500)));
        for (var i = 0; i < 20; i++) window.Frame(0.01f);

        Assert.Equal(new Vector2(400, 500), Display.Size);
        using var shot = SKBitmap.Decode(window.Screenshot());
        AssertColor(shot, 199, 499, 0xff0000);  // a sharp edge in the middle
        AssertColor(shot, 200, 499, 0x00ff00);
    }

    [WindowFact]
    public void WhileAPageChangesTheWindowKeepsItsPicture()
    {
        using var play = new Play();
        using var window = new GameWindow(new() { Hidden = true, Size = new(300, 200) });
        var (frame, drawCalls) = (0, new List<int>());
        OnEachFrame(painter =>
        {
            if (frame == 0) painter.Fill(new(0, 0, 10, 10), Color.White);
            if (frame == 1) Display.KeepPicture();
        });
        for (; frame < 5; frame++)
        {
            window.Frame(0.01f);
            drawCalls.Add(window.DrawCalls);
        }
        Assert.Equal([1, 1, 1, 1, 0], drawCalls);
    }

    [Fact(Skip = "There is no X11.", SkipUnless = nameof(HasX11))]
    public void APressRightAfterTheGameHasChangedItsWindowCountsInTheNewLayout()
    {
        using var play = new Play();
        using var window = new GameWindow(new() { Size = new(300, 200) });
        using var mouse = new Mouse(window);
        RoutineScheduler.Start(Press());
        Patience.Until(() =>
        {
            window.Frame(0.01f);
            return InputState.IsPressed;
        });
        Assert.Equal(200, InputState.Pointer.X, 1.0);

        IEnumerator<Wait> Press()
        {
            yield return Wait.FrameEnd;
            Display.IsFullScreen = true;
            mouse.Send(isDown: true, 200, 50);
        }
    }

    /// <summary>For example, the first half of a double click starts full screen while the second half already waits.</summary>
    [WindowTheory, InlineData("full screen"), InlineData("size of the options"), InlineData("size of the desktop")]
    public void APressThatWaitsWhileTheSizeChangesDoesNotCountInTheNewLayout(string change)
    {
        using var play = new Play();
        using var window = new GameWindow(new() { Size = new(300, 200) });
        var (before, presses) = (Display.Size, new List<(Vector2 Layout, float Place)>());
        OnEachFrame(_ =>
        {
            if (InputState.WentDown(Key.MouseLeft)) presses.Add((Display.Size, InputState.Pointer.X));
            if (presses.Count != 2 || Display.Size != before) return;
            if (change == "full screen") Display.IsFullScreen = true;
            else if (change == "size of the options") window.Resize(new(400, 500));
            else Raylib_cs.Raylib.SetWindowSize(400, 500);
        });
        Patience.Until(() =>
        {
            // Clicks come faster than frames, so some always wait. Each is at the right edge of the layout that is visible.
            InputState.Move(new(Display.Size.X, 50));
            InputState.Press();
            InputState.Release();
            window.Frame(0.05f);
            return presses.Exists(press => press.Layout != before);
        });
        Assert.All(presses, static press => Assert.Equal(press.Layout.X, press.Place));
    }

    [Theory(Skip = "There is no X11.", SkipUnless = nameof(HasX11)), InlineData(0.1, false), InlineData(0.3, true)]
    public void TheSecondHalfOfADoubleClickIsIgnoredIfTheFirstHasChangedTheSize(double gap, bool counts)
    {
        using var play = new Play();
        using var window = new GameWindow(new() { Size = new(300, 200) });
        using var mouse = new Mouse(window);
        mouse.Send(isDown: true, 50, 50);
        mouse.Send(isDown: false, 50, 50);
        FrameUntil(() => InputState.WentUp(Key.MouseLeft));
        window.Resize(new(400, 500));
        for (var end = Clock.RealTime + gap; Clock.RealTime < end;) window.Frame(0.01f);

        mouse.Send(isDown: true, 50, 50);
        mouse.Send(isDown: true, 50, 50, button: 4);
        var isPressed = false;
        FrameUntil(() =>
        {
            isPressed |= InputState.IsPressed;
            return InputState.Wheel.Y > 0;
        });
        Assert.Equal(counts, isPressed);

        void FrameUntil(Func<bool> done) => Patience.Until(() =>
        {
            window.Frame(0); // the game's clock must not depend on how quickly the events arrive
            return done();
        });
    }

    /// <summary>No window manager runs on the tests' screen. The graphics library then changes the window.</summary>
    [WindowFact]
    public void FullScreenIsLaidOutInTheNextFrame()
    {
        using var play = new Play();
        using var window = new GameWindow(new() { Size = new(300, 200) });
        foreach (var isFull in (bool[])[true, false])
        {
            Display.IsFullScreen = isFull;
            window.Frame(0.01f);
            Assert.Equal(isFull ? GameWindow.ScreenSize() : new(300, 200), Display.Size);
        }
    }

    [Fact(Skip = "There is no X11.", SkipUnless = nameof(HasX11))]
    public void AllClicksAndTurnsOfTheWheelWithinOneLongFrameAreSeen()
    {
        using var play = new Play();
        using var window = new GameWindow(new() { Size = new(300, 200) });
        using var mouse = new Mouse(window);
        for (var x = 10; x <= 30; x += 10)
        {
            mouse.Send(isDown: true, x, 50);
            mouse.Send(isDown: false, x, 50);
            mouse.Send(isDown: true, x, 50, button: 4);
        }
        var seen = new List<(bool, int)>();
        var turned = 0f;
        Patience.Until(() =>
        {
            var wasPressed = InputState.IsPressed;
            window.Frame(0.01f);
            turned += InputState.Wheel.Y;
            if (InputState.IsPressed != wasPressed) seen.Add((InputState.IsPressed, (int)MathF.Round(InputState.Pointer.X)));
            return seen is [.., (false, 30)] && turned > 2;
        });
        Assert.Equal([(true, 10), (false, 10), (true, 20), (false, 20), (true, 30), (false, 30)], seen);
        Assert.Equal(3, turned);
    }

    [Fact(Skip = "There is no X11.", SkipUnless = nameof(HasX11))]
    public void APressIsLostIfTheDesktopKeepsItsReleaseToItself()
    {
        using var play = new Play();
        using var window = new GameWindow(new() { Size = new(300, 200) });
        using var mouse = new Mouse(window);
        mouse.SendFocus(afterGrab: false);
        mouse.SendKey(25);
        mouse.Send(isDown: true, 10, 50);
        FrameUntil(() => InputState.IsPressed && InputState.IsDown(Key.W));

        mouse.SendFocus(afterGrab: true);
        var lost = new HashSet<Key>();
        FrameUntil(() =>
        {
            lost.UnionWith(new[] { Key.W, Key.MouseLeft }.Where(InputState.WasLost));
            return !InputState.IsPressed && !InputState.IsDown(Key.W);
        });
        Assert.Equal(2, lost.Count);

        void FrameUntil(Func<bool> done) => Patience.Until(() =>
        {
            window.Frame(0.01f);
            return done();
        });
    }

    [WindowFact]
    public void AWindowOpensInTheGamesShapeAndLaterInTheSizeThatThePlayerChose()
    {
        using var saves = new TemporaryFolder();
        using var play = new Play(("game.json", """{ "title": "Yard", "shape": "Wide", "meshes": true }"""));
        DataFolder.Current = new(saves.Path);
        using (var window = new GameWindow(WindowOptions.OfGame()))
        {
            Assert.Equal(16.0 / 9, Display.Size.X / Display.Size.Y, 0.01);
            Settle(window, () => window.Resize(new(640, 360)));
            Assert.Null(Display.ChosenSize);
            Settle(window, () => Raylib_cs.Raylib.SetWindowSize(500, 400));
            // On Windows, a frame keeps the window smaller than the screen.
            Raylib_cs.Raylib.SetWindowState(Raylib_cs.ConfigFlags.UndecoratedWindow);
            var screen = GameWindow.ScreenSize();
            Settle(window, () => Raylib_cs.Raylib.SetWindowSize((int)screen.X, (int)screen.Y));
        }
        DataFolder.Current.Preferences.Save();
        DataFolder.Current = new(saves.Path);
        using (new GameWindow(WindowOptions.OfGame())) Assert.Equal(new Vector2(500, 400), Display.Size);
        Display.ChosenSize = new(5, 5);
        using (new GameWindow(WindowOptions.OfGame())) Assert.Equal(new Vector2(270, 270), Display.Size);
        Display.ChosenSize = null;
        Assert.Empty(play.Errors);
    }

    static void Settle(GameWindow window, Action resize)
    {
        var before = Display.Size;
        resize();
        Patience.Until(() =>
        {
            window.Frame(0.1f);
            return Display.Size != before;
        });
    }

    static void Draw(Painter painter)
    {
        var arrow = Resources.Load<Picture>("arrow")!;
        painter.Draw(arrow, new(10, 170, 20, 20), Color.White);
        painter.ToWindow = Matrix3x2.CreateScale(-1, 1) * Matrix3x2.CreateTranslation(60, 0);
        painter.Draw(arrow, new(0, 170, 20, 20), Color.White);
        painter.ToWindow = Matrix3x2.Identity;
        painter.Fill(new(70, 170, 30, 30), Color.White);
        painter.Fill(new(70, 170, 30, 30), new(0, 0, 1, 0.5f));
        painter.Fill(new(100, 170, 30, 30), new(1, 0, 0));
        painter.AddsLight = true;
        painter.Fill(new(100, 170, 30, 30), new(0, 0.5f, 0));
        painter.AddsLight = false;
        painter.Layer = 1;
        painter.Fill(new(130, 170, 30, 30), new(0, 0, 1));
        painter.Layer = 0;
        painter.Fill(new(130, 170, 30, 30), new(1, 0, 0));
    }

    static void OnEachFrame(Action<Painter> draw)
    {
        RoutineScheduler.Start(Loop());

        IEnumerator<Wait> Loop()
        {
            while (true)
            {
                yield return Wait.FrameEnd;
                draw(Display.Painter!);
            }
        }
    }

    static void AssertColor(SKBitmap shot, int x, int y, uint expected)
    {
        var found = shot.GetPixel(x, y);
        var red = (int)(expected >> 16);
        var green = (int)(expected >> 8 & 255);
        var blue = (int)(expected & 255);
        Assert.True(Math.Abs(found.Red - red) + Math.Abs(found.Green - green) + Math.Abs(found.Blue - blue) <= 3, $"({x}, {y}) is {found}, not {expected:x6}");
    }
}
