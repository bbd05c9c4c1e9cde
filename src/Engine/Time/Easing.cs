namespace Engine;

/// <summary>Curves from 0 to 1 that make a movement start or end softly. Each is 0 at 0 and 1 at 1.</summary>
public static class Easing
{
    const float Overshoot = 1.70158f;

    public static float In(float t, int power) => MathF.Pow(t, power);
    public static float Out(float t, int power) => 1 - MathF.Pow(1 - t, power);
    public static float SineIn(float t) => 1 - MathF.Cos(t * MathF.PI / 2);
    public static float ExpoIn(float t) => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));
    public static float CircleIn(float t) => 1 - MathF.Sqrt(1 - t * t);
    public static float BackIn(float t) => t * t * ((Overshoot + 1) * t - Overshoot);

    public static float ElasticIn(float t) =>
        t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f);

    public static float BounceOut(float t)
    {
        const float Strength = 7.5625f, Length = 2.75f;
        return t switch
        {
            < 1 / Length => Hop(0, 0),
            < 2 / Length => Hop(1.5f / Length, 0.75f),
            < 2.5f / Length => Hop(2.25f / Length, 0.9375f),
            _ => Hop(2.625f / Length, 0.984375f),
        };

        float Hop(float middle, float height) => Strength * (t - middle) * (t - middle) + height;
    }

    /// <summary>The same curve backwards: what began softly ends softly.</summary>
    public static float Reverse(Func<float, float> curve, float t) => 1 - curve(1 - t);

    /// <summary>The curve in the first half, its reverse in the second.</summary>
    public static float InOut(Func<float, float> curve, float t) =>
        t < 0.5f ? curve(2 * t) / 2 : 1 - curve(2 - 2 * t) / 2;
}
