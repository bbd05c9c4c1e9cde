/*
 * Tests how InputState spreads incoming events over frames. Events are queued as they arrive, and
 * Play.Frames lets the game see them, so a press and its release never cancel each other out even
 * if both arrive before the next frame. The tests feed events first, run frames and then compare
 * what each frame reports.
 */
using System.Text;

namespace Engine.Tests;

public class InputStateTests
{
    /// <summary>
    /// The press is seen at 1, where it happened, the release at the same place in the second
    /// frame, and the later movement to 9 only in the third.
    /// </summary>
    [Fact]
    public void AClickWithinOneFrameIsSeenAtItsOwnPosition()
    {
        using var play = new Play();
        InputState.Move(new(1, 1));
        InputState.Press();
        InputState.Release();
        InputState.Move(new(9, 9));

        var seen = Enumerable.Range(0, 3).Select(_ =>
        {
            Play.Frames(1);
            return (InputState.IsPressed, InputState.Pointer.X);
        });
        Assert.Equal([(true, 1), (false, 1), (false, 9)], seen);
    }

    /// <summary>The window reads the pointer every few milliseconds, so many movements arrive in a long frame.</summary>
    [Fact]
    public void AClickIsSeenHoweverManyMovementsFollowInTheSameFrame()
    {
        using var play = new Play();
        InputState.Press();
        InputState.Release();
        for (var i = 0; i < 50; i++) InputState.Move(new(i, 0));
        Play.Frames(1);
        Assert.True(InputState.IsPressed);
    }

    /// <summary>
    /// A frame for each of the 200 presses and releases would leave the game far behind the player.
    /// After ten frames everything must be done, with the pointer at its last place.
    /// </summary>
    [Fact]
    public void ManyClicksAreHandledWithinAFewFrames()
    {
        using var play = new Play();
        for (var click = 0; click < 100; click++)
        {
            InputState.Move(new(click, 0));
            InputState.Press();
            InputState.Release();
        }
        Play.Frames(10);
        Assert.Equal((false, 99), (InputState.IsPressed, InputState.Pointer.X));
    }

    [Fact]
    public void APressedKeyAndTypedTextAreReportedForOneFrame()
    {
        using var play = new Play();
        InputState.KeyDown(Key.A);
        InputState.Type(new Rune('a'));
        // This character lies beyond the 16-bit range and takes two chars in the string, so it
        // shows that typed text is not cut into halves.
        InputState.Type(new Rune(0x1F6A2));
        Play.Frames(1);
        Assert.Equal((true, true, true, "a\U0001F6A2"), (InputState.IsDown(Key.A), InputState.WentDown(Key.A), InputState.WentDownOrRepeated(Key.A), InputState.TypedText));

        // A repeat counts for WentDownOrRepeated, which suits text fields, but not for WentDown,
        // as the key was never released.
        InputState.KeyRepeat(Key.A);
        Play.Frames(1);
        Assert.Equal((true, false, true, ""), (InputState.IsDown(Key.A), InputState.WentDown(Key.A), InputState.WentDownOrRepeated(Key.A), InputState.TypedText));

        InputState.KeyUp(Key.A);
        Play.Frames(1);
        Assert.Equal((false, true), (InputState.IsDown(Key.A), InputState.WentUp(Key.A)));
    }

    /// <summary>
    /// Letters in a row share a frame, but a key between them ends it. Otherwise the c could be
    /// inserted before Tab has moved the focus, or Backspace could delete the wrong letter. The
    /// seventh frame is empty, which shows that nothing is reported twice.
    /// </summary>
    [Fact]
    public void TypedTextSharesNoFrameWithKeysThatMoveTheCursorOrTheFocus()
    {
        using var play = new Play();
        foreach (var letter in "ab\tc\bd")
            if (letter == '\t') InputState.KeyDown(Key.Tab);
            else if (letter == '\b') InputState.KeyRepeat(Key.Backspace);
            else InputState.Type(new Rune(letter));
        InputState.Press();

        List<string> frames = [];
        for (var i = 0; i < 7; i++)
        {
            Play.Frames(1);
            Key[] keys = [Key.Tab, Key.Backspace, Key.MouseLeft];
            // The pressed pointer is reported as Key.MouseLeft, so it can be asked for like a key.
            frames.Add(InputState.TypedText + string.Join(' ', keys.Where(key => InputState.WentDownOrRepeated(key) || InputState.WentDown(key))));
        }
        Assert.Equal(["ab", "Tab", "c", "Backspace", "d", "MouseLeft", ""], frames);
    }

    [Fact]
    public void LosingTheFocusReleasesKeysAndButtonsWithoutAClick()
    {
        using var play = new Play(("scene.json", """{ "children": [{ "name": "Canvas", "Canvas": {}, "children": [{ "name": "Buy", "rect": { "size": [200, 80] }, "ColorBox": {}, "Button": {} }] }] }"""));
        Play.Open("scene");
        var bought = 0;
        Play.Find("Canvas/Buy").Get<Button>()!.Clicked.Add(() => bought++);
        InputState.KeyDown(Key.W);
        Play.Press(Play.MiddleOf("Canvas/Buy"));

        // Q is still waiting for its frame when the focus goes, unlike W, which was pressed
        // earlier. Neither may stay down, as their releases would go to another window.
        InputState.KeyDown(Key.Q);
        Game.Focus(false);
        Play.Frames(2);
        Assert.Equal((false, false, false, 0), (InputState.IsDown(Key.W), InputState.IsDown(Key.Q), InputState.IsPressed, bought));

        // The release after the loss must not complete the old click, so only the new tap buys
        // something.
        Play.Release();
        Game.Focus(true);
        Play.Tap("Canvas/Buy");
        Assert.Equal(1, bought);
    }
}
