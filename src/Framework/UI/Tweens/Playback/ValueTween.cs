namespace Vrex;

/// <summary>A tween of any value that can be read, interpolated and set.</summary>
sealed class ValueTween<T>(VrexGetter<T> getter, VrexSetter<T> setter, T end, float duration, ValueInterpolator<T> valueInterpolator) : EasedTween(duration)
{
    T from = default!, to = default!;

    protected override void Begin()
    {
        from = getter();
        to = IsRelative ? valueInterpolator.Add(from, end) : end;
    }

    /// <summary>Sets the value. The end value is set directly, since interpolation could miss it by a rounding error.</summary>
    protected override void Apply(float part) => setter(part == 1 ? to : valueInterpolator.Lerp(from, to, part));
}
