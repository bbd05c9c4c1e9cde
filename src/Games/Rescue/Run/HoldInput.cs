namespace Vrex.YARROWGATE;

/// <summary>The game's only control: holding the pointer on the world, or a key.</summary>
sealed class HoldInput
{
    /// <summary>Name of the input action for the keys.</summary>
    const string Control = "Go";

    /// <summary>Seconds after a press on "Start" in which nothing moves yet. The next press may still be the second half of a double click.</summary>
    const double StartDelay = 0.35;

    readonly Touch touch = new();

    /// <summary>Real time in seconds of the last moment in which the player held the pointer or a key while input did not count, such as on "Start".</summary>
    double lastIgnoredPress = double.NegativeInfinity;

    /// <summary>Whether a press that began while input counted is still held.</summary>
    bool isPressed;

    public bool IsHeld => isPressed && Clock.RealTime - lastIgnoredPress >= StartDelay;

    /// <param name="counts">
    /// Whether input counts now. A press that began while it did not count, such as the one that starts the run, is ignored
    /// until released.
    /// </param>
    public void Update(bool counts)
    {
        touch.Update();
        if (!counts && (InputState.IsPressed || InputActions.WentDown(Control) || InputActions.IsDown(Control))) lastIgnoredPress = Clock.RealTime;
        isPressed = counts && (touch.Began || InputActions.WentDown(Control) || (isPressed && (touch.IsHeld || InputActions.IsDown(Control))));
    }
}
