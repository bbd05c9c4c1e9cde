namespace Vrex;

/// <summary>
/// Plays the animation of a pressed button, then runs its action. Presses during the animation are ignored. The action
/// is skipped if the button can no longer be pressed when the animation ends, for example because the window has
/// closed.
/// </summary>
public sealed class PressEffect
{
    /// <summary>Called when the animation of the current press ends. Null if there is no press, or if it was dropped by <see cref="Reset"/>.</summary>
    Action? ended;

    /// <summary>Plays the press animation of a button, then runs the action.</summary>
    public void Run(Transform button, Action action)
    {
        // If the tween was stopped from outside, its end is never called. A new press must be possible then.
        if (ended != null && TweenRunner.WillCall(ended)) return;
        ended = End;
        button.TweenScale(End);

        void End()
        {
            if (ended != End) return;
            ended = null;
            if (CanBePressed(button)) action();
        }
    }

    /// <summary>Makes clicks on the button play the animation and then run the action. Does nothing if the button is null.</summary>
    public void Wire(Button? button, Action action) => button?.Clicked.Add(() => Run(button.Transform, action));

    /// <summary>Drops the action of a press whose animation still runs. Call this when a button is hidden, so that it works when it is shown again.</summary>
    public void Reset() => ended = null;

    static bool CanBePressed(Transform button) =>
        button.Object.ActiveInScene && !FullScreenCover.IsShown
        && button.Object.Get<Button>() is null or { IsOn: true, Interactable: true }
        && button.Object.GetAbove<Window>() is null or { IsShown: true };
}
