namespace Engine;

/// <summary>Easing curves for animations. They map progress from 0 to 1 to a value that starts or ends softly, with 0 at 0 and 1 at 1.</summary>
public static class Easing
{
    const float Overshoot = 1.70158f;

    /// <summary>Starts slowly: the progress to a power. A higher power starts more slowly.</summary>
    public static float In(float t, int power) => MathF.Pow(t, power);

    /// <summary>Ends slowly. A higher power ends more slowly.</summary>
    public static float Out(float t, int power) => 1 - MathF.Pow(1 - t, power);
    public static float SineIn(float t) => 1 - MathF.Cos(t * MathF.PI / 2);
    public static float ExpoIn(float t) => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));
    public static float CircleIn(float t) => 1 - MathF.Sqrt(1 - t * t);

    /// <summary>Moves back a little before it goes forward.</summary>
    public static float BackIn(float t) => t * t * ((Overshoot + 1) * t - Overshoot);

    /// <summary>Swings around 0 before it moves to 1, like a spring.</summary>
    public static float ElasticIn(float t) =>
        t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f);

    /// <summary>Ends like a ball that bounces on the ground.</summary>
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

    /// <summary>Returns the value of a curve run backwards, so that a soft start becomes a soft end.</summary>
    public static float Reverse(Func<float, float> curve, float t) => 1 - curve(1 - t);

    /// <summary>Returns the value of a curve that is used forwards in the first half and backwards in the second.</summary>
    public static float InOut(Func<float, float> curve, float t) =>
        t < 0.5f ? curve(2 * t) / 2 : 1 - curve(2 - 2 * t) / 2;
}
