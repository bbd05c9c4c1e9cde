/*
 * Checks which presses a button takes and which it drops as misclicks. The constructor opens a
 * canvas with a window-filling Dim and the buttons Buy and Next side by side, lets them append
 * their names to the shared string `clicked`, and taps Buy. Each test therefore begins with the
 * pointer resting on Buy and with "Buy " in `clicked`; some clear the string first, others count
 * that tap in the expected text. The tests then play presses and waits against the clock and
 * compare the string.
 */
using System.Globalization;

namespace Engine.Tests;

public sealed class MisclickGuardTests : IDisposable
{
    /// <summary>
    /// Turns press times into frame numbers: 0.3 seconds is frame 18.
    /// </summary>
    const int FramesPerSecond = 60;

    readonly Play play = new(("scene.json", """
        { "children": [{ "name": "Canvas", "Canvas": {}, "children": [
          { "name": "Dim", "rect": { "fill": true }, "ColorBox": {}, "Button": {} },
          { "name": "Buy", "rect": { "size": [200, 100] }, "ColorBox": {}, "Button": {} },
          { "name": "Next", "rect": { "size": [200, 100], "offset": [200, 0] }, "ColorBox": {}, "Button": {} }] }] }
        """));

    readonly Button buy, next;
    string clicked = "";

    public MisclickGuardTests()
    {
        Play.Open("scene");
        buy = Play.Find("Buy").Get<Button>()!;
        next = Play.Find("Next").Get<Button>()!;
        foreach (var button in Scene.FindComponents<Button>()) button.Clicked.Add(() => clicked += button.Object.Name + " ");
        // Lets the same timings be tried with a key, which presses Next without the pointer.
        next.Object.Add<PressedBySpace>();
        Play.Tap("Buy");
    }

    public void Dispose() => play.Dispose();

    /// <summary>The button appears under the resting pointer at second 0. The presses come at the given seconds, before or after that.</summary>
    [Theory]
    [InlineData("0.3", 1)]
    [InlineData("0.2", 0)]
    [InlineData("-0.2 0.3", 1)]
    [InlineData("-0.1 0.3", 0)]
    [InlineData("-0.1 0.2 0.5 0.8 1.1 1.4", 0)]
    [InlineData("-0.1 0.2 0.5 1", 1)]
    [InlineData("0.3 0.4 0.5 0.6", 4)]
    public void ANewButtonIgnoresPressesUntilThePlayerHasPaused(string presses, int taken)
    {
        Play.MoveTo(Play.MiddleOf(next.Object));
        // The rows enclose two limits: a press 0.2 seconds after the appearance is ignored and one
        // after 0.3 counts, while a gap of 0.4 seconds since the last press is too short and 0.5
        // is enough.
        foreach (var key in (Key[])[Key.MouseLeft, Key.Space])
        {
            next.Object.Active = false;
            clicked = "";
            // A second without presses keeps those of the mouse round from counting against the
            // space bar.
            Play.Wait(1);
            var frame = -FramesPerSecond;
            foreach (var press in presses.Split(' '))
            {
                // The 0.1 absorbs rounding of the product: for 0.3 the limit is about 17.9, so the
                // loop stops at frame 18 even if the product is slightly above it.
                for (; frame < float.Parse(press, CultureInfo.InvariantCulture) * FramesPerSecond - 0.1f; frame++)
                {
                    if (frame == 0) next.Object.Active = true;
                    Play.Frames(1);
                }
                Play.Strike(key);
                // A strike counts as two frames. No press may therefore fall on frame -1, or the
                // count would skip 0 and the button would stay hidden.
                frame += 2;
            }
            // Splitting at the name gives one piece more than there are presses: "Next Next " has
            // three pieces.
            Assert.Equal(taken, clicked.Split("Next").Length - 1);
        }
    }

    /// <summary>In some games the arrow keys steer, and the space bar presses a button that appears afterwards.</summary>
    [Fact]
    public void ANewButtonTakesAPressOfAKeyThatThePlayerHasNotJustUsed()
    {
        next.Object.Active = false;
        Play.Wait(1);
        // With the same key, a press 0.1 seconds before the appearance would block the one at 0.3,
        // as in the rows above.
        Play.Strike(Key.Up);
        next.Object.Active = true;
        Play.Wait(0.3);
        Play.Strike(Key.Space);
        Assert.Equal("Buy Next ", clicked);
    }

    [Theory]
    [InlineData(0.6, "Buy ")]
    [InlineData(0.8, "Buy Buy ")]
    public void AButtonWhoseOfferHasChangedIgnoresPressesLikeANewOne(double gap, string expected)
    {
        Play.Wait(1);
        clicked = "";
        Play.Click();
        Play.Wait(0.15);
        // The second click follows this change by about 0.45 or 0.65 seconds, and only the later
        // one counts.
        buy.Offer = new();
        Play.Wait(gap - 0.15);
        Play.Click();
        Assert.Equal(expected, clicked);
    }

    [Theory]
    [InlineData(0.2, "Buy ")]
    [InlineData(0.27, "Buy Buy ")]
    public void AfterAPaymentTheSecondHalfOfADoubleClickIsIgnored(double gap, string expected)
    {
        // Runs while the first click is being handled, so that click still counts and only the
        // next is at risk.
        buy.Clicked.Add(Pointer.IgnoreDoubleClick);
        Play.Wait(1);
        clicked = "";
        Play.Click();
        Play.Wait(gap);
        Play.Click();
        Assert.Equal(expected, clicked);
    }

    /// <summary>Something pays at second 0, for example a button after its animation, or the game without a press. Only a double click on the same button is ignored, wherever it hits the button.</summary>
    [Theory]
    [InlineData(null, 0, "Buy", 0, "Buy ")]
    [InlineData(-0.1, 0.05, "Buy", 0, "")]
    [InlineData(-0.1, 0.05, "Buy", 80, "")]
    [InlineData(-0.1, 0.05, "Next", -80, "Next ")]
    [InlineData(-0.2, 0.1, "Buy", 0, "Buy ")]
    public void APaymentBlocksNothingButTheSecondHalfOfADoubleClick(double? first, double second, string target, float aside, string expected)
    {
        // Rules out the wait for new buttons, so that only the double click rule can stop a click
        // on Next.
        next.TakesEveryPress = true;
        Play.Wait(1);
        // Null stands for a payment without any press before it.
        if (first is { } before)
        {
            Play.Click();
            Play.Wait(-before);
        }
        clicked = "";
        Pointer.IgnoreDoubleClick();
        Play.Wait(second);
        // Buy is 200 wide, so 80 aside still hits it. For Next, -80 is 20 inside its left edge,
        // close to Buy but on another button.
        Play.MoveTo(Play.MiddleOf(target) + new Vector2(aside, 0));
        Play.Click();
        Assert.Equal(expected, clicked);
    }

    /// <summary>Buttons play an animation before they pay.</summary>
    [Fact]
    public void ASecondClickThatBeganBeforeTheFirstHasPaidIsIgnored()
    {
        Play.Press(Play.MiddleOf(buy.Object));
        Pointer.IgnoreDoubleClick();
        Play.Release();
        // This one "Buy " comes from the tap in the constructor.
        Assert.Equal("Buy ", clicked);
    }

    [Fact]
    public void AnUncoveredButtonIgnoresPressesUnlessItTakesEveryPress()
    {
        // Next is the later sibling and now covers Buy, so the resting pointer faces a button it
        // was not moved to.
        next.Transform.Offset = buy.Transform.Offset;
        Play.Frames(2);
        for (var i = 0; i < 3; i++) Play.Click();
        Assert.Equal("Buy ", clicked);
        next.TakesEveryPress = true;
        for (var i = 0; i < 3; i++) Play.Click();
        Assert.Equal("Buy Next Next Next ", clicked);
    }

    [Fact]
    public void AButtonThatBobsUnderThePointerTakesEveryClick()
    {
        for (var i = 0; i < 4; i++)
        {
            // Half the height is 50, so a shift of 60 takes the button away from the pointer. It
            // is back in rounds 1 and 3, whose two clicks join the constructor's.
            buy.Transform.Offset = new(0, i % 2 == 0 ? 60 : 0);
            Play.Frames(2);
            if (i % 2 == 1) Play.Click();
        }
        Assert.Equal("Buy Buy Buy ", clicked);
    }

    [Fact]
    public void OnlyAUsableButtonWithAHoverEffectIsHovered()
    {
        Assert.Equal("Buy", Pointer.HoveredButton?.Name);
        buy.Interactable = false;
        Play.Frames(1);
        Assert.Null(Pointer.HoveredButton);
        Play.MoveMouse(new(0, 300));
        // Dim has a Button too and lies under the pointer, yet is not reported as hovered.
        Assert.Equal(("Dim", null), (Pointer.Under?.Name, Pointer.HoveredButton));
    }

    sealed class PressedBySpace : Component
    {
        protected override void OnFrame()
        {
            if (InputState.WentDown(Key.Space)) Get<Button>()!.Press();
        }
    }
}
