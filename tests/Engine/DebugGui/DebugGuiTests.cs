/*
 * Plays a small scene with a debug window over a full-size game button and checks that the window
 * keeps clicks and keys to itself. The drawing callback runs as frames pass and shares the
 * variables text and sent with the test, so typed input has to travel through the text field
 * before it can show up in sent.
 */
namespace Engine.Tests;

public class DebugGuiTests
{
    static readonly Rectangle window = new(0, 0, 400, 200), field = new(10, 100, 200, 30), send = new(220, 100, 80, 30);

    /// <summary>Returns the middle of a rectangle in the debug window as a point for the pointer.</summary>
    static Vector2 At(Rectangle place) => new(place.Center.X, Display.Size.Y - place.Center.Y);

    /// <summary>
    /// "lost" is typed before the field is tapped, so it must not appear in the result. Backspace
    /// takes the 2 from "slomo 2", which makes "slomo 3". "debug" is typed without tapping the
    /// field anew, so the field must keep the focus after Send.
    /// </summary>
    [Fact]
    public void ClicksAndKeysInADebugWindowDoNotReachTheGame()
    {
        using var play = new Play(("scene.json", """
            { "children": [{ "name": "Canvas", "Canvas": {}, "children": [{ "name": "Game", "rect": { "fill": true }, "ColorBox": {}, "Button": {} }] }] }
            """));
        Play.Open("scene");
        var text = "";
        var sent = new List<string>();
        var gameClicks = 0;
        Play.Find("Game").Get<Button>()!.Clicked.Add(() => gameClicks++);
        DebugGui.Drawing += () => DebugGui.Window(window, "Console", () =>
        {
            text = DebugGui.TextField(field, "command", text);
            if (DebugGui.Button(send, "Send") || InputState.WentDown(Key.Enter)) (sent, text) = ([.. sent, text], "");
        });
        Play.Frames(1);

        Play.Type("lost");
        Play.Tap(At(field));
        Play.Type("slomo 2");
        Play.Strike(Key.Backspace);
        Play.Type("3");
        Play.Tap(At(send));
        Play.Type("debug");
        Play.Strike(Key.Enter);
        Assert.Equal(["slomo 3", "debug"], sent);
        Assert.Equal(0, gameClicks);

        // The point lies outside the 400 by 200 window, so this click must reach the game.
        Play.Tap(new Vector2(600, 600));
        Assert.Equal(1, gameClicks);
        Assert.Empty(play.Errors);
    }
}
