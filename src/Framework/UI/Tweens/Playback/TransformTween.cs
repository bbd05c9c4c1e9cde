namespace Vrex;

/// <summary>Changes the scale or position of an object at constant speed to a target and optionally back. Each round begins with the wait.</summary>
sealed class TransformTween : TweenInstance
{
    readonly Transform transform;
    readonly AnchoredPosition place;
    readonly Vector3 target;
    readonly float wait, time;
    Vector3 start;

    public TransformTween(Transform transform, TweenParameter parameter, Vector3 start, Vector3 target, float time, float wait, bool returns)
    {
        this.transform = transform;
        place = new(transform);
        Parameter = parameter;
        this.start = start;
        ReturnValue = start;
        this.target = target;
        this.time = Math.Max(0, time);
        this.wait = Math.Max(0, wait);
        Returns = returns;
        Target = transform;
    }

    public TweenParameter Parameter { get; }

    /// <summary>Whether each round leads back from the target.</summary>
    public bool Returns { get; }

    /// <summary>Value to which the object returns.</summary>
    public Vector3 ReturnValue { get; init; }
    public override double Duration => wait + time * (Returns ? 2 : 1);

    /// <summary>Current scale or position of the object.</summary>
    public Vector3 Value
    {
        get => Parameter == TweenParameter.Scale ? transform.LocalScale : transform.LocalPosition;
        private set
        {
            if (Parameter == TweenParameter.Scale) transform.LocalScale = value;
            else place.Value = value;
        }
    }

    protected override void Show(double position, double round)
    {
        if (round > 0) start = ReturnValue;
        var moved = (float)(position - wait) / time;
        if (position >= Duration) Value = Returns ? ReturnValue : target;
        else if (moved >= 0) Value = moved < 1 ? Vector3.Lerp(start, target, moved) : Vector3.Lerp(target, ReturnValue, moved - 1);
    }
}
