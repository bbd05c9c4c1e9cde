namespace Vrex;

/// <summary>Shows that a button was pressed, then does what it is for. Presses meanwhile don't count.</summary>
public sealed class PressEffect
{
    Action? ended;

    public void Run(Transform button, Action action)
    {
        // Somebody may have stopped the effect, which then never ends.
        if (ended != null && Motions.WillCall(ended)) return;
        ended = () =>
        {
            ended = null;
            action();
        };
        button.TweenScale(ended);
    }

    /// <summary>From now on a click on the button, if there is one, is such a press.</summary>
    public void Wire(Button? button, Action action) => button?.Clicked.Add(() => Run(button.Transform, action));

    /// <summary>For a button that was hidden: when it is back, it takes a press at once.</summary>
    public void Reset() => ended = null;
}
