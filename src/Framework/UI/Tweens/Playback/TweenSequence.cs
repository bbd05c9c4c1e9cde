/*
 * Plays child tweens by turning one position on its own time line into a local time for each
 * child. Show compares the new position with the last one, kept in `at`, and walks the steps
 * forward or backward. BeginIncrement resets the steps and `at` together, so that the next walk
 * starts from the beginning.
 */
namespace Vrex;

/// <summary>Plays its steps one after another. A sequence without steps is a pause as long as its delay.</summary>
sealed class TweenSequence : TweenInstance
{
    readonly List<TweenInstance> steps = [];
    double at;

    public IReadOnlyList<TweenInstance> Steps => steps;
    public override bool HasTarget => base.HasTarget || steps.Exists(static step => step.HasTarget);

    /// <summary>
    /// Steps without a target are ignored here, but at least one step must have lost its target.
    /// </summary>
    public override bool IsTargetDestroyed =>
        base.IsTargetDestroyed || steps.Exists(static step => step.IsTargetDestroyed) && steps.TrueForAll(static step => step.IsTargetDestroyed || !step.HasTarget);

    public override double Duration
    {
        get
        {
            var sum = 0.0;
            for (var i = 0; i < steps.Count; i++) sum += steps[i].Length;
            return sum;
        }
    }

    public void Append(TweenInstance step)
    {
        step.IsInSequence = true;
        step.Reset();
        steps.Add(step);
    }

    protected override void Show(double position, double round)
    {
        if (position < at) GoBack(position);
        else GoForward(position);
        at = position;
    }

    protected override void BeginIncrement()
    {
        foreach (var step in steps) step.Reset();
        at = 0;
    }

    void GoForward(double position)
    {
        var begin = 0.0;
        for (var i = 0; i < steps.Count && begin <= position && !IsStopped; i++)
        {
            // A completed step is not sought again, but its length still counts towards where the
            // next one begins.
            if (!steps[i].IsComplete) steps[i].Seek(position - begin);
            begin += steps[i].Length;
        }
    }

    void GoBack(double position)
    {
        // Starts at the end, so that later steps are sought before earlier ones. With lengths 1
        // and 2, going back to 0.5 seeks the second step to -0.5, then the first to 0.5.
        var begin = Duration;
        for (var i = steps.Count - 1; i >= 0 && begin > position; i--)
        {
            begin -= steps[i].Length;
            steps[i].Seek(position - begin);
        }
    }
}
