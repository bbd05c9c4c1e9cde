namespace Vrex.YARROWGATE;

/// <summary>The game's one control: the pointer held on the world, or a key that plainly means "go".</summary>
sealed class HoldInput
{
    const string Control = "Go";

    readonly Touch touch = new();

    public bool IsHeld { get; private set; }

    /// <param name="counts">A press that began while none counted, like the one that starts the run, never does.</param>
    public void Update(bool counts)
    {
        touch.Update();
        IsHeld = counts && (touch.Began || InputActions.WentDown(Control) || (IsHeld && (touch.IsHeld || InputActions.IsDown(Control))));
    }
}
