namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Returns the angle from one direction to another around an axis, in degrees. Negative if it turns the other way.</summary>
    public static float AngleSigned(Vector3 v1, Vector3 v2, Vector3 n) =>
        float.RadiansToDegrees(MathF.Atan2(Vector3.Dot(n, Vector3.Cross(v1, v2)), Vector3.Dot(v1, v2)));

    /// <summary>
    /// Spherical interpolation between two vectors: the direction turns evenly while the length changes evenly. Opposite vectors
    /// turn horizontally.
    /// </summary>
    /// <param name="share">0 returns the first vector, 1 the second.</param>
    public static Vector3 Slerp(this Vector3 from, Vector3 to, float share)
    {
        const float Straight = 1e-4f;
        share = Math.Clamp(share, 0, 1);
        var (axis, along) = (Vector3.Cross(from, to), Vector3.Dot(from, to));
        var angle = MathF.Atan2(axis.Length(), along);
        if (angle < Straight || from.Length() < Straight || to.Length() < Straight) return Vector3.Lerp(from, to, share);
        if (angle > MathF.PI - Straight) axis = from is { X: 0, Z: 0 } ? Vector3.UnitX : Vector3.Cross(from, Vector3.Cross(Vector3.UnitY, from));
        var turned = Vector3.Transform(from, Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle * share));
        return turned * float.Lerp(1, to.Length() / from.Length(), share);
    }

    /// <summary>
    /// Returns the next value on the way to a goal, as if a spring pulled it there. When the goal jumps, the speed still changes gradually.
    /// The way takes about as long as with <see cref="Clock.SmoothingFactor"/>, which begins at full speed.
    /// </summary>
    /// <param name="speed">Change of the value per second. Updated, and needed again in the next frame.</param>
    /// <param name="rate">How quickly the value approaches the goal, as a rate per second.</param>
    public static float SpringTo(this float from, float goal, ref float speed, float rate)
    {
        // A critically damped spring lags behind a moving goal by 2 / stiffness seconds, smoothing by 1 / rate.
        var stiffness = 2 * rate;
        var (way, left) = (from - goal, MathF.Exp(-stiffness * Clock.Delta));
        var push = (speed + way * stiffness) * Clock.Delta;
        speed = (speed - push * stiffness) * left;
        return goal + (way + push) * left;
    }

    /// <inheritdoc cref="SpringTo(float, float, ref float, float)"/>
    public static Vector3 SpringTo(this Vector3 from, Vector3 goal, ref Vector3 speed, float rate) =>
        new(from.X.SpringTo(goal.X, ref speed.X, rate), from.Y.SpringTo(goal.Y, ref speed.Y, rate), from.Z.SpringTo(goal.Z, ref speed.Z, rate));

    /// <summary>Returns the position of an item in a centred row of equal items. The middle of the row is 0.</summary>
    public static float GetCenteredItemPos(int itemsCount, int itemIndex, float itemSize, float spacing) =>
        (itemIndex - (itemsCount - 1) / 2f) * (itemSize + spacing);
}
