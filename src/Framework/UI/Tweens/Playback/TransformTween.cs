namespace Vrex;

/// <summary>Changes the scale or position of an object at constant speed to a target and optionally back. Each round begins with the wait.</summary>
sealed class TransformTween : TweenInstance
{
    readonly Transform transform;
    readonly Vector3 target;
    readonly float wait, time;
    Vector3 start;

    public TransformTween(Transform transform, TweenParameter parameter, Vector3 start, Vector3 target, float time, float wait, bool returns)
    {
        this.transform = transform;
        Parameter = parameter;
        // Positions are relative to the anchors, so the object arrives where it belongs even if the window's size changes meanwhile.
        var anchor = parameter == TweenParameter.Scale ? Vector3.Zero : transform.LocalPosition - transform.Offset3;
        this.start = start - anchor;
        this.target = target - anchor;
        this.time = Math.Max(0, time);
        this.wait = Math.Max(0, wait);
        Returns = returns;
        Target = transform;
        RestState = new() { Value = this.start, LastSet = Current };
    }

    public TweenParameter Parameter { get; }

    /// <summary>Whether each round leads back from the target.</summary>
    public bool Returns { get; }

    /// <summary>Scale or position to which the object returns. Returning tweens that run at the same time share it.</summary>
    public RestState RestState { get; set; }
    public override double Duration => wait + time * (Returns ? 2 : 1);

    /// <summary>Current scale of the object, or its position relative to its anchors.</summary>
    Vector3 Current
    {
        get => Parameter == TweenParameter.Scale ? transform.LocalScale : transform.Offset3;
        set
        {
            if (Parameter == TweenParameter.Scale) transform.LocalScale = value;
            else transform.Offset3 = value;
        }
    }

    protected override void Show(double position, double round)
    {
        // If something else has changed the object, such as a button's own growing, it returns to that value.
        if (Returns && Current != RestState.LastSet) RestState.Value = Current;
        if (round > 0) start = RestState.Value;
        var moved = (float)(position - wait) / time;
        if (position >= Duration) Current = Returns ? RestState.Value : target;
        else if (moved >= 0) Current = moved < 1 ? Vector3.Lerp(start, target, moved) : Vector3.Lerp(target, RestState.Value, moved - 1);
        RestState.LastSet = Current;
    }
}

/// <summary>Scale or position that an object has without its returning tweens.</summary>
sealed class RestState
{
    public Vector3 Value { get; set; }

    /// <summary>What a returning tween has set last. If the object differs from it, something else has changed the object.</summary>
    public Vector3 LastSet { get; set; }
}
