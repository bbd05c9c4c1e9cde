/*
 * Maps one position in the sequence to a local time for each step by summing the step lengths.
 * Show compares the position with the last one shown and walks the steps forwards or backwards.
 * Appended steps are marked so that Motions drops them from its own list and only the sequence
 * moves them.
 */
namespace Vrex;

/// <summary>Plays its steps one after another. One without steps is a pause as long as its delay.</summary>
sealed class MotionSequence : Motion
{
    readonly List<Motion> steps = [];
    double at;

    public IReadOnlyList<Motion> Steps => steps;
    public override bool HasTarget => base.HasTarget || steps.Exists(static step => step.HasTarget);

    /// <summary>
    /// Steps without a target don't keep the sequence alive once another step is lost.
    /// </summary>
    public override bool IsLost =>
        base.IsLost || steps.Exists(static step => step.IsLost) && steps.TrueForAll(static step => step.IsLost || !step.HasTarget);

    public override double Duration
    {
        get
        {
            var sum = 0.0;
            for (var i = 0; i < steps.Count; i++) sum += steps[i].Length;
            return sum;
        }
    }

    public void Append(Motion step)
    {
        step.IsStep = true;
        step.Forget();
        steps.Add(step);
    }

    protected override void Show(double position, double round)
    {
        if (position < at) GoBack(position);
        else GoForward(position);
        at = position;
    }

    protected override void GoOn()
    {
        foreach (var step in steps) step.Forget();
        at = 0;
    }

    void GoForward(double position)
    {
        var begin = 0.0;
        for (var i = 0; i < steps.Count && begin <= position && !HasEnded; i++)
        {
            if (!steps[i].IsOver) steps[i].GoTo(position - begin);
            begin += steps[i].Length;
        }
    }

    /// <summary>
    /// Runs from last to first, so the earliest step has the final say on a shared value. With
    /// lengths 2 and 3, going back to 1 sends the second step to -1, then the first to 1.
    /// </summary>
    void GoBack(double position)
    {
        var begin = Duration;
        for (var i = steps.Count - 1; i >= 0 && begin > position; i--)
        {
            begin -= steps[i].Length;
            steps[i].GoTo(position - begin);
        }
    }
}
