using System.Numerics;

namespace Engine;

/// <summary>Converts between quaternions and three angles in degrees, applied about z first, then x, then y.</summary>
public static class EulerAngles
{
    const float Degree = MathF.PI / 180;

    public static Quaternion ToRotation(Vector3 angles) =>
        Quaternion.CreateFromYawPitchRoll(angles.Y * Degree, angles.X * Degree, angles.Z * Degree);

    /// <summary>Returns the rotation that points the z axis in a direction, with the y axis as upright as possible. A zero vector gives no rotation.</summary>
    public static Quaternion LookRotation(Vector3 direction) =>
        Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), -MathF.Atan2(direction.Y, float.Hypot(direction.X, direction.Z)), 0);

    /// <summary>Returns the angles of a rotation, each from 0 to 360 degrees.</summary>
    public static Vector3 From(Quaternion q)
    {
        var sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        var upright = MathF.Abs(sinX) < 0.99999f;
        var y = upright ? MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y)) : MathF.Atan2(-2 * (q.X * q.Z - q.W * q.Y), 1 - 2 * (q.Y * q.Y + q.Z * q.Z));
        var z = upright ? MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z)) : 0;
        return new(Turn(MathF.Asin(sinX)), Turn(y), Turn(z));
    }

    static float Turn(float radians) => (radians / Degree % 360 + 360) % 360;
}
