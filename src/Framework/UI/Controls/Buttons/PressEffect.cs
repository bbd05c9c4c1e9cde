namespace Vrex;

/// <summary>
/// Shows that a button was pressed, then does what it is for. Presses meanwhile don't count, and neither does one whose
/// button can't be pressed any more by then: another may have left the window first, or begun an ad.
/// </summary>
public sealed class PressEffect
{
    Transform? pressed;
    Vector3 size;
    Action? ended;

    public void Run(Transform button, Action action)
    {
        // Somebody may have stopped the effect, which then never ends.
        if (ended != null && TweenRunner.WillCall(ended)) return;
        pressed = button;
        size = button.LocalScale;
        ended = () =>
        {
            ended = null;
            if (CanBePressed(button)) action();
        };
        button.TweenScale(ended);
    }

    /// <summary>From now on a click on the button, if there is one, is such a press.</summary>
    public void Wire(Button? button, Action action) => button?.Clicked.Add(() => Run(button.Transform, action));

    /// <summary>For a button that is hidden while it was pressed: when it is back, it has its size and takes a press at once.</summary>
    public void Reset()
    {
        if (ended == null) return;
        ended = null;
        pressed.StopAllTweens();
        pressed!.LocalScale = size;
    }

    static bool CanBePressed(Transform button) =>
        button.Object.ActiveInScene && !FullScreenCover.IsShown
        && button.Object.Get<Button>() is null or { IsOn: true, Interactable: true }
        && button.Object.GetAbove<Window>() is null or { IsShown: true };
}
