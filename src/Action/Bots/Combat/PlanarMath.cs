namespace Vrex.BOTS;

/// <summary>Distances and directions as a map shows them, without height.</summary>
static class PlanarMath
{
    public static float Distance(Vector3 one, Vector3 other) => MathF.Sqrt(AI.GetSqrMagniture(one - other));

    /// <summary>Of length 1, or zero for a way that leads nowhere.</summary>
    public static Vector3 Direction(Vector3 way) => AI.GetSqrMagniture(way) > 0 ? Vector3.Normalize(way with { Y = 0 }) : Vector3.Zero;

    /// <summary>Degrees, to the right.</summary>
    public static float AngleBetween(Vector3 from, Vector3 to) =>
        float.RadiansToDegrees(MathF.Atan2(from.Z * to.X - from.X * to.Z, from.X * to.X + from.Z * to.Z));

    public static Vector3 Rotate(Vector3 way, float degrees) => Vector3.Transform(way, EulerAngles.ToRotation(new(0, degrees, 0)));

    public static Vector3 RandomDirection() => Rotate(Vector3.UnitZ, ExtensionMethods.GetRandomF(360));
}

/// <summary>The least and the most of something that is left to chance.</summary>
readonly record struct FloatRange(float Min, float Max)
{
    public float Lerp(float share) => float.Lerp(Min, Max, Math.Clamp(share, 0, 1));
    public float RandomValue() => Lerp(GameRandom.Source.NextSingle());

    /// <summary>Of seconds: the time at which such a while from now is over.</summary>
    public double RandomTimeFromNow() => Clock.Time + RandomValue();
}
