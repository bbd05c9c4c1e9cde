namespace Vrex;

/// <summary>Works out the arc of a throw. Its angles are radians.</summary>
public static class BallisticAiming
{
    public const float g = 9.8f;

    /// <summary>The angle that carries furthest.</summary>
    public const float Furthest = MathF.PI / 4;

    /// <summary>Fills the points with the arc from the cannon to the target, or as far towards it as the range allows.</summary>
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

    /// <summary>That of the high arc, or of the low one where the high is too steep. Level for what is out of reach.</summary>
    public static float GetAngle(float length, float height, float speed, float minAngle, float maxAngle)
    {
        var (a, c, discriminant) = Terms(length, height, speed);
        if (discriminant < 0) return Math.Max(0, minAngle);
        var angle = MathF.Atan((a + MathF.Sqrt(discriminant)) / (2 * c));
        if (angle > maxAngle) angle = MathF.Atan((a - MathF.Sqrt(discriminant)) / (2 * c));
        return Math.Max(angle, minAngle);
    }

    public static bool Reaches(float length, float height, float speed) => length > 0 && Terms(length, height, speed).Discriminant >= 0;

    /// <summary>Of the quadratic equation for the angle's tangent.</summary>
    static (float A, float C, float Discriminant) Terms(float length, float height, float speed)
    {
        var (a, c) = (2 * speed * speed * length, g * length * length);
        return (a, c, a * a - 4 * c * (2 * speed * speed * height + c));
    }
}
