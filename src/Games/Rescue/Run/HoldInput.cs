namespace Vrex.YARROWGATE;

/// <summary>The game's only control: holding the pointer on the world, or a key.</summary>
sealed class HoldInput
{
    /// <summary>Name of the input action for the keys.</summary>
    const string Control = "Go";

    readonly Touch touch = new();

    /// <summary>Real time in seconds since which input counts.</summary>
    double countsSince;

    public bool IsHeld { get; private set; }

    /// <param name="counts">
    /// Whether input counts now. A press that began while it did not count, such as the one that starts the run, is ignored
    /// until released. So is the second half of a double click that starts the run.
    /// </param>
    public void Update(bool counts)
    {
        touch.Update();
        if (!counts) countsSince = Clock.RealTime;
        var begins = touch.Began && !InputState.IsMeantForFormerWindow(Key.MouseLeft, countsSince);
        IsHeld = counts && (begins || InputActions.WentDown(Control) || (IsHeld && (touch.IsHeld || InputActions.IsDown(Control))));
    }
}
