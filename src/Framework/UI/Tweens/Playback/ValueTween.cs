namespace Vrex;

/// <summary>Moves any value that can be read, mixed and written.</summary>
sealed class ValueTween<T>(VrexGetter<T> getter, VrexSetter<T> setter, T end, float duration, ValueInterpolator<T> valueInterpolator) : EasedTween(duration)
{
    T from = default!, to = default!;

    protected override void Begin()
    {
        from = getter();
        to = IsRelative ? valueInterpolator.Add(from, end) : end;
    }

    /// <summary>Mixing could miss the goal by a rounding error.</summary>
    protected override void Apply(float part) => setter(part == 1 ? to : valueInterpolator.Lerp(from, to, part));
}
