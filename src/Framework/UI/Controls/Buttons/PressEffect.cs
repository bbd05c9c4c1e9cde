namespace Vrex;

/// <summary>
/// Plays the animation of a pressed button, then runs its action. Presses during the animation are ignored. The action
/// is skipped if the button can no longer be pressed when the animation ends, for example because the window has
/// closed.
/// </summary>
public sealed class PressEffect
{
    Transform? pressed;
    Vector3 size;
    Action? ended;

    /// <summary>Plays the press animation of a button, then runs the action.</summary>
    public void Run(Transform button, Action action)
    {
        // If the tween was stopped from outside, its end is never called. A new press must be possible then.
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

    /// <summary>Makes clicks on the button play the animation and then run the action. Does nothing if the button is null.</summary>
    public void Wire(Button? button, Action action) => button?.Clicked.Add(() => Run(button.Transform, action));

    /// <summary>Cancels the animation and restores the button's size. Call this when a button is hidden, so that it works when it is shown again.</summary>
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
