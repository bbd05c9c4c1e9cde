/*
 * Tests the buttons and axes that controls.json builds from keys and the mouse. Input is handed to
 * InputState first and becomes visible in InputActions only after a frame has run, which is why
 * After changes a key, runs one frame and then describes the button in words.
 */
namespace Engine.Tests;

public sealed class InputActionsTests : IDisposable
{
    readonly Play play = new(
        ("controls.json", """
            { "buttons": { "Jump": ["Space", "MouseRight"], "Fire": ["MouseLeft"] },
              "axes": { "Side": { "less": ["A"], "more": ["D"], "seconds": 0.1 }, "Look": { "mouse": "Y", "scale": 0.5 }, "Zoom": { "mouse": "Wheel" } } }
            """),
        ("scene.json", """
            { "children": [{ "name": "Canvas", "Canvas": {}, "children": [{ "name": "Field", "rect": { "size": [400, 80] }, "TextInput": {} }] }] }
            """));

    public void Dispose() => play.Dispose();

    /// <summary>
    /// Returns "down held" in the frame of the press, "held" after it, "up" at the release and an
    /// empty text if nothing happens. "down up" means that press and release fell into one frame,
    /// so the button is no longer held but neither event is lost.
    /// </summary>
    static string After(Action<Key> change, Key key, string button = "Jump")
    {
        change(key);
        Play.Frames(1);
        return $"{(InputActions.WentDown(button) ? "down " : "")}{(InputActions.IsDown(button) ? "held" : "")}{(InputActions.WentUp(button) ? "up" : "")}";
    }

    [Fact]
    public void AnActionWithTwoKeysStartsWithTheFirstAndEndsWhenBothAreUp()
    {
        Assert.Equal("down held", After(InputState.KeyDown, Key.Space));
        Assert.Equal("held", After(InputState.KeyDown, Key.MouseRight));
        Assert.Equal("held", After(InputState.KeyUp, Key.Space));
        Assert.Equal("up", After(InputState.KeyUp, Key.MouseRight));
        InputState.KeyDown(Key.Space);
        Assert.Equal("down up", After(InputState.KeyUp, Key.Space));
    }

    /// <summary>
    /// Side needs 0.1 seconds for its full way, so 0.5 is reached after 0.05 seconds, while RawAxis
    /// is at 1 immediately. On the change to the other key the value is negative at once; sliding
    /// back from 1 to 0 would take another 0.1 seconds.
    /// </summary>
    [Fact]
    public void AnAxisWithKeysChangesGraduallyButReversesAtOnce()
    {
        Assert.Equal(0, InputActions.Axis("Side"));
        Play.Hold(Key.D);
        Play.Frames(2);
        Assert.Equal((0.5, 1), (Math.Round(InputActions.Axis("Side"), 3), InputActions.RawAxis("Side")));
        Play.Wait(1);
        Assert.Equal(1, InputActions.Axis("Side"));
        Play.LetGo(Key.D);
        Play.Hold(Key.A);
        Assert.InRange(InputActions.Axis("Side"), -0.2, -0.1);
    }

    /// <summary>
    /// The two movements add up to 4 + 6 = 10, which the scale of 0.5 turns into 5. Move only sets
    /// the position and adds nothing. Without new movement both axes are 0 in the next frame.
    /// </summary>
    [Fact]
    public void AnAxisOfTheMouseIsTheWholeMovementOfTheFrame()
    {
        InputState.MoveMouse(new(9, 4));
        InputState.MoveMouse(new(0, 6));
        InputState.Move(new(500, 500));
        InputState.Scroll(new(0, -2));
        Play.Frames(1);
        Assert.Equal((5, -2), (InputActions.Axis("Look"), InputActions.Axis("Zoom")));
        Play.Frames(1);
        Assert.Equal((0, 0), (InputActions.Axis("Look"), InputActions.Axis("Zoom")));
    }

    /// <summary>
    /// D and Space would move Side and start Jump, but both are pressed while the field has the
    /// focus.
    /// </summary>
    [Fact]
    public void TypingIntoATextFieldTriggersNoActions()
    {
        Play.Open("scene");
        Play.Find("Canvas/Field").Get<TextInput>()!.IsFocused = true;
        InputState.KeyDown(Key.D);
        Assert.Equal(("", 0), (After(InputState.KeyDown, Key.Space), InputActions.RawAxis("Side")));
    }

    [Fact]
    public void ALockedPointerIsReleasedWithTheFocusAndLockedAgainByAClickThatHasNoOtherEffect()
    {
        Play.Open("scene");
        InputState.Lock(true);
        Play.MoveTo(Play.MiddleOf("Canvas/Field"));
        // The pointer is over the field, but a locked pointer points at nothing.
        Assert.Null(Pointer.Under);

        Game.Focus(false);
        // Asking for the lock without the focus must not lock at once, nor when the focus returns.
        // Until the player clicks, the mouse moves the pointer and not the Look axis.
        InputState.Lock(true);
        Game.Focus(true);
        InputState.MoveMouse(new(0, 10));
        Play.Frames(1);
        Assert.Equal((false, 0, "Field"), (InputState.IsLocked, InputActions.Axis("Look"), Pointer.Under?.Name));

        // The click that locks the pointer again is swallowed from press to release, so it does
        // not fire. The next press counts as usual.
        Assert.Equal(("", ""), (After(InputState.KeyDown, Key.MouseLeft, "Fire"), After(InputState.KeyUp, Key.MouseLeft, "Fire")));
        Assert.True(InputState.IsLocked);
        Assert.Equal("down held", After(InputState.KeyDown, Key.MouseLeft, "Fire"));
    }

    /// <summary>
    /// Each is asked for twice and gives false or 0 both times, but must be logged only once, or a
    /// game that asks in every frame would flood the log.
    /// </summary>
    [Fact]
    public void AnUnknownActionIsLoggedOnce()
    {
        for (var i = 0; i < 2; i++) Assert.Equal((false, 0), (InputActions.IsDown("Fly"), InputActions.Axis("Roll")));
        Assert.Equal(["controls.json: there is no button \"Fly\".", "controls.json: there is no axis \"Roll\"."], play.Errors);
    }
}
