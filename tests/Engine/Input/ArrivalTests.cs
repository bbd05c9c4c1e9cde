/*
 * Checks which clicks a button accepts when things move beneath the pointer. The constructor opens
 * a scene with two buttons side by side before a full-size one and taps Buy, so each test starts
 * with the pointer resting on Buy and "Buy " already in clicked. Clicks append the name of their
 * button, which makes the order visible as well.
 */
namespace Engine.Tests;

public sealed class ArrivalTests : IDisposable
{
    readonly Play play = new(("scene.json", """
        { "children": [{ "name": "Canvas", "Canvas": {}, "children": [
          { "name": "Dim", "rect": { "fill": true }, "ColorBox": {}, "Button": {} },
          { "name": "Buy", "rect": { "size": [200, 100] }, "ColorBox": {}, "Button": {} },
          { "name": "Next", "rect": { "size": [200, 100], "offset": [200, 0] }, "ColorBox": {}, "Button": {} }] }] }
        """));

    readonly Transform buy, next;
    string clicked = "";

    public ArrivalTests()
    {
        Play.Open("scene");
        buy = Play.Find("Buy").Transform;
        next = Play.Find("Next").Transform;
        foreach (var button in Scene.FindComponents<Button>()) button.Clicked.Add(() => clicked += button.Object.Name + " ");
        Play.Tap("Buy");
    }

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(0.1, 0, "Buy ")]
    [InlineData(0.1, 3, "Buy ")]        // no hand is quite still
    [InlineData(0.1, 40, "Buy Next ")]  // the player has aimed anew
    [InlineData(0.5, 0, "Buy Next ")]
    public void WhatJumpsUnderThePointerTakesNoClickForAMoment(double pause, float way, string expected)
    {
        // Next now covers Buy, right under the pointer. A click that comes too soon must reach
        // neither of them, so "Buy " alone is expected.
        next.Offset = buy.Offset;
        Play.MoveMouse(new(way, 0), frames: 3);
        Play.Wait(pause);
        Play.Click();
        Assert.Equal(expected, clicked);
    }

    /// <summary>
    /// Next has not moved here, and the pointer goes a long way to reach it, yet the click after
    /// half a second is still refused. The block ends within the following 0.3 seconds.
    /// </summary>
    [Fact]
    public void AfterASurpriseNothingTakesAClickForAMomentWhereverThePointerGoes()
    {
        Pointer.Startle();
        Play.MoveMouse(new(200, 0), frames: 3);
        Play.Click();
        Play.Wait(0.5);
        Play.Click();
        Assert.Equal("Buy ", clicked);
        Play.Wait(0.3);
        Play.Click();
        Assert.Equal("Buy Next ", clicked);
    }

    /// <summary>
    /// Moved by 60, Buy leaves the pointer, as it reaches only 50 from its middle. It is clicked on
    /// its two returns, which with the first tap makes three.
    /// </summary>
    [Fact]
    public void AButtonThatBobsAwayAndBackTakesEveryClick()
    {
        for (var i = 0; i < 4; i++)
        {
            buy.Offset = new(0, i % 2 == 0 ? 60 : 0);
            Play.Frames(2);
            if (i % 2 == 1) Play.Click();
        }
        Assert.Equal("Buy Buy Buy ", clicked);
    }

    /// <summary>
    /// Buy reaches 100 to the side, so 99 is still on it and 2 more are on Next. The last step is
    /// tiny, but the pointer has moved and not the button, so the click counts.
    /// </summary>
    [Fact]
    public void APointerThatCreepsOntoAButtonClicksItAtOnce()
    {
        Play.MoveMouse(new(99, 0));
        Play.MoveMouse(new(2, 0));
        Play.Click();
        Assert.Equal("Buy Next ", clicked);
    }

    /// <summary>
    /// Dim is a button too, but it fills the screen like a backdrop, so it lies under the pointer
    /// without inviting a click.
    /// </summary>
    [Fact]
    public void OnlyAButtonThatCanBeUsedAndLooksLikeOneAnswersARestingPointer()
    {
        Assert.Equal("Buy", Pointer.Inviting?.Name);
        buy.Object.Get<Button>()!.Interactable = false;
        Play.Frames(1);
        Assert.Null(Pointer.Inviting);
        Play.MoveMouse(new(0, 300));
        Assert.Equal(("Dim", null), (Pointer.Under?.Name, Pointer.Inviting));
    }
}
