namespace Vrex;

/// <summary>Computes the curve of each <see cref="Ease"/>.</summary>
static class EaseCurves
{
    static readonly Func<float, float>[] curves =
    [
        part => Easing.Out(part, 2),
        part => part,
        .. Family(Easing.SineIn),
        .. Family(part => Easing.In(part, 2)),
        .. Family(part => Easing.In(part, 3)),
        .. Family(part => Easing.In(part, 4)),
        .. Family(part => Easing.In(part, 5)),
        .. Family(Easing.ExpoIn),
        .. Family(Easing.CircleIn),
        .. Family(Easing.ElasticIn),
        .. Family(Easing.BackIn),
        .. Family(part => Easing.Reverse(Easing.BounceOut, part)),
    ];

    /// <summary>Returns the value of a curve at a point from 0 to 1.</summary>
    public static float Evaluate(Ease ease, float part) => curves[(int)ease](part);

    /// <summary>Returns the in, out and in-out variants of a curve, in the order of the enumeration.</summary>
    static Func<float, float>[] Family(Func<float, float> curve) =>
        [curve, part => Easing.Reverse(curve, part), part => Easing.InOut(curve, part)];
}
