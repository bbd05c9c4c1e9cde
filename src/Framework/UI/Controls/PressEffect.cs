namespace Vrex;

/// <summary>Shows that a button was pressed, then does what it is for. Presses meanwhile don't count.</summary>
public sealed class PressEffect
{
    bool isRunning;

    public void Run(Transform button, Action action)
    {
        if (isRunning) return;
        isRunning = true;
        button.TweenScale(() =>
        {
            isRunning = false;
            action();
        });
    }

    /// <summary>For a button that was hidden: the effect may have been stopped with it.</summary>
    public void Reset() => isRunning = false;
}
