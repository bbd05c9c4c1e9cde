namespace Vrex;

/// <summary>Shows that a button was pressed, then does what it is for. Presses meanwhile don't count.</summary>
sealed class PressEffect
{
    bool isRunning;

    internal void Run(Transform button, Action action)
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
    internal void Reset() => isRunning = false;
}
