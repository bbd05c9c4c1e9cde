namespace Vrex;

/// <summary>Moves one thing from where it is to a goal along a curve.</summary>
abstract class EasedTween(float duration) : TweenInstance
{
    public override double Duration { get; } = Math.Max(0, duration);
    public Ease Ease { get; set; }

    /// <summary>Whether the goal counts from the start.</summary>
    public bool IsRelative { get; set; }

    /// <param name="part">0 at the start, 1 at the goal; curves may lead beyond both.</param>
    protected abstract void Apply(float part);

    protected override void Show(double position, double round)
    {
        var part = position < Duration ? EaseCurves.Evaluate(Ease, (float)(position / Duration)) : 1;
        Apply(LoopType == LoopType.Incremental ? part + (float)round : part);
    }
}
