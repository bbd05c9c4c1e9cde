namespace Vrex;

/// <summary>Base class of tweens that change a value from its current state to an end value along an easing curve.</summary>
abstract class EasedTween(float duration) : TweenInstance
{
    public override double Duration { get; } = Math.Max(0, duration);
    public Ease Ease { get; set; }

    /// <summary>Whether the end value is added to the start value.</summary>
    public bool IsRelative { get; set; }

    /// <param name="part">Progress: 0 at the start, 1 at the end value. Some curves go beyond both.</param>
    protected abstract void Apply(float part);

    protected override void Show(double position, double round)
    {
        var part = position < Duration ? EaseCurves.Evaluate(Ease, (float)(position / Duration)) : 1;
        Apply(LoopType == LoopType.Incremental ? part + (float)round : part);
    }
}
