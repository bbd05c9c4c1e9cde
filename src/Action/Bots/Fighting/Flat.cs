namespace Vrex.BOTS;

/// <summary>Distances and directions as a map shows them, without height.</summary>
static class Flat
{
    public static float Distance(Vector3 one, Vector3 other) => MathF.Sqrt(AI.GetSqrMagniture(one - other));

    /// <summary>Of length 1, or zero for a way that leads nowhere.</summary>
    public static Vector3 Direction(Vector3 way) => AI.GetSqrMagniture(way) > 0 ? Vector3.Normalize(way with { Y = 0 }) : Vector3.Zero;

    /// <summary>Degrees, to the right.</summary>
    public static float AngleBetween(Vector3 from, Vector3 to) =>
        float.RadiansToDegrees(MathF.Atan2(from.Z * to.X - from.X * to.Z, from.X * to.X + from.Z * to.Z));

    public static Vector3 Turned(Vector3 way, float degrees) => Vector3.Transform(way, Angles.ToRotation(new(0, degrees, 0)));

    public static Vector3 RandomDirection() => Turned(Vector3.UnitZ, ExtensionMethods.GetRandomF(360));
}

/// <summary>The least and the most of something that is left to chance.</summary>
readonly record struct Between(float Least, float Most)
{
    public float At(float share) => float.Lerp(Least, Most, Math.Clamp(share, 0, 1));
    public float Draw() => At(Dice.Source.NextSingle());

    /// <summary>Of seconds: the time at which such a while from now is over.</summary>
    public double FromNow() => Clock.Time + Draw();
}
