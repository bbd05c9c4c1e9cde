namespace Vrex.YARROWGATE;

/// <summary>The game's only control: holding the pointer on the world, or a key.</summary>
sealed class HoldInput
{
    /// <summary>Name of the input action for the keys.</summary>
    const string Control = "Go";

    readonly Touch touch = new();

    public bool IsHeld { get; private set; }

    /// <param name="counts">
    /// Whether input counts now. A press that began while it did not count, such as the one that starts the run, is ignored
    /// until released.
    /// </param>
    public void Update(bool counts)
    {
        touch.Update();
        IsHeld = counts && (touch.Began || InputActions.WentDown(Control) || (IsHeld && (touch.IsHeld || InputActions.IsDown(Control))));
    }
}
