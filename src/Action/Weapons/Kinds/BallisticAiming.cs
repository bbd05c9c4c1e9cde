namespace Vrex;

/// <summary>Calculates the arc of a thrown projectile. All angles are in radians.</summary>
public static class BallisticAiming
{
    /// <summary>Gravity in metres per second squared.</summary>
    public const float g = 9.8f;

    /// <summary>The angle with the longest range on level ground.</summary>
    public const float Furthest = MathF.PI / 4;

    /// <summary>Fills <c>points</c> with the arc from the cannon to the target. If the target is out of range, the arc ends at the longest range.</summary>
    public static Vector3[] GetBallisticTarget(int countPoint, Vector3[] points, Vector3 turret, Vector3 cannonForward, Vector3 cannon, Vector3 target,
        float maxDistance, float maxAngle, float minAngle)
    {
        var level = (target - cannon) with { Y = 0 };
        var distance = level.Length();
        var direction = distance == 0 || distance < Vector3.Distance(cannon, turret) ? cannonForward with { Y = 0 } : level / distance;
        var speed = MathF.Sqrt(g * maxDistance);
        var length = Math.Max(distance, Math.Abs(speed * MathF.Sin(2 * minAngle) / g));
        var angle = GetAngle(length, target.Y - cannon.Y, speed, minAngle, maxAngle);
        if (length > maxDistance) (angle, length) = (Furthest, maxDistance);

        var pace = speed * MathF.Cos(angle);
        for (var i = 0; i < countPoint; i++)
        {
            var x = length * i / (countPoint - 1);
            points[i] = x == 0 ? cannon : cannon + direction * x + Vector3.UnitY * (x * MathF.Tan(angle) - x * x * g / (2 * pace * pace));
        }
        return points;
    }

    /// <summary>
    /// Returns the angle in radians at which a projectile must start to hit a point at this distance and height. If there are
    /// two, returns the steeper one, or the other if the steeper exceeds the limit. Returns the lowest angle allowed, but at
    /// least 0, if the point is out of reach.
    /// </summary>
    public static float GetAngle(float length, float height, float speed, float minAngle, float maxAngle)
    {
        var (a, c, discriminant) = Terms(length, height, speed);
        if (discriminant < 0) return Math.Max(0, minAngle);
        var angle = MathF.Atan((a + MathF.Sqrt(discriminant)) / (2 * c));
        if (angle > maxAngle) angle = MathF.Atan((a - MathF.Sqrt(discriminant)) / (2 * c));
        return Math.Max(angle, minAngle);
    }

    /// <summary>Whether a projectile with this start speed can reach a point at this distance and height.</summary>
    public static bool Reaches(float length, float height, float speed) => length > 0 && Terms(length, height, speed).Discriminant >= 0;

    /// <summary>Terms of the quadratic equation for the tangent of the start angle.</summary>
    static (float A, float C, float Discriminant) Terms(float length, float height, float speed)
    {
        var (a, c) = (2 * speed * speed * length, g * length * length);
        return (a, c, a * a - 4 * c * (2 * speed * speed * height + c));
    }
}
