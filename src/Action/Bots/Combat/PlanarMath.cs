namespace Vrex.BOTS;

/// <summary>Distances and directions on the ground, ignoring height.</summary>
static class PlanarMath
{
    public static float Distance(Vector3 one, Vector3 other) => MathF.Sqrt(AI.GetSqrMagniture(one - other));

    /// <summary>Returns the direction of a vector with length 1, or zero if the vector has no length.</summary>
    public static Vector3 Direction(Vector3 way) => AI.GetSqrMagniture(way) > 0 ? Vector3.Normalize(way with { Y = 0 }) : Vector3.Zero;

    /// <summary>Returns the angle between two directions in degrees, positive to the right.</summary>
    public static float AngleBetween(Vector3 from, Vector3 to) =>
        float.RadiansToDegrees(MathF.Atan2(from.Z * to.X - from.X * to.Z, from.X * to.X + from.Z * to.Z));

    public static Vector3 Rotate(Vector3 way, float degrees) => Vector3.Transform(way, EulerAngles.ToRotation(new(0, degrees, 0)));

    public static Vector3 RandomDirection() => Rotate(Vector3.UnitZ, ExtensionMethods.GetRandomF(360));
}

/// <summary>Least and greatest value of something random.</summary>
readonly record struct FloatRange(float Min, float Max)
{
    public float Lerp(float share) => float.Lerp(Min, Max, Math.Clamp(share, 0, 1));
    public float RandomValue() => Lerp(GameRandom.Generator.NextSingle());

    /// <summary>Returns the game time after a random wait. The range must be in seconds.</summary>
    public double RandomTimeFromNow() => Clock.Time + RandomValue();
}
