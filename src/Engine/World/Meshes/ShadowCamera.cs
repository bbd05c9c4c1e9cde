using System.Numerics;

namespace Engine;

/// <summary>
/// Finds the view of the sun from which shadows for a camera are drawn. It moves and grows in steps, so shadows do not
/// shimmer and are seldom redrawn while nothing moves.
/// </summary>
static class ShadowCamera
{
    /// <summary>Height in metres up to which shadows are needed, from the ground at 0.</summary>
    const float StreetHeight = 3;

    /// <summary>Number of steps in the width of the view. Each is a whole number of pixels of the shadow map.</summary>
    const float Steps = 16;

    /// <summary>Factor between the possible sizes of the view.</summary>
    const float Growth = 1.15f;

    /// <summary>Factor on the size. Leaves room for an offset of half a step, and for the edge where shadows fade.</summary>
    const float Margin = 1.15f;

    /// <summary>Distance in metres that the view reaches towards and away from the sun, beyond half its width.</summary>
    const float Reach = 30;

    /// <summary>Limit of the shear, for a sun so low that the world's x and z axes nearly coincide.</summary>
    const float MostShear = 0.5f;

    /// <summary>Returns the view of the sun for a camera.</summary>
    internal static ViewFrustum Fit(in ViewFrustum camera, Sky sky)
    {
        var (centre, radius) = BallAroundStreet(camera, Math.Min(sky.ShadowRange, camera.Far));
        var (turn, shear) = AlongWalls(sky.SunDirection);
        var half = MathF.Pow(Growth, MathF.Ceiling(MathF.Log(Math.Max(radius * Margin * float.Hypot(1, shear), 1), Growth)));
        var step = 2 * half / Steps;
        var middle = Vector3.Transform(centre, Quaternion.Inverse(turn));
        middle.X -= middle.Y * shear;
        middle = Vector3.Round(middle / step) * step;
        middle.X += middle.Y * shear;
        return new(Vector3.Transform(middle - Vector3.UnitZ * (half + Reach), turn), turn, near: 0, far: 2 * (half + Reach), new(half), shear: shear);
    }

    /// <summary>
    /// Returns a rotation that looks along the sunlight, and a shear. Together they align the shadow map with the
    /// world's x and z axes. Most walls run along these, and their shadows would otherwise have jagged edges.
    /// </summary>
    static (Quaternion Turn, float Shear) AlongWalls(Vector3 sun)
    {
        var turn = EulerAngles.LookRotation(sun);
        var x = Vector3.Transform(Vector3.UnitX, Quaternion.Inverse(turn));
        turn *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(x.Y, x.X));
        var z = Vector3.Transform(Vector3.UnitZ, Quaternion.Inverse(turn));
        return (turn, z.Y == 0 ? 0 : Math.Clamp(z.X / z.Y, -MostShear, MostShear));
    }

    /// <summary>Returns a ball around the part of the view between the ground and <see cref="StreetHeight"/>.</summary>
    static (Vector3 Centre, float Radius) BallAroundStreet(in ViewFrustum camera, float range)
    {
        Span<Vector3> points = stackalloc Vector3[8];
        for (var corner = 0; corner < 4; corner++)
        {
            var ray = camera.RayThrough(new(corner % 2, corner / 2));
            points[corner] = ray.Origin.Y <= StreetHeight ? ray.Origin : Down(ray, StreetHeight, range);
            points[corner + 4] = Down(ray, 0, range);
        }
        var centre = Vector3.Zero;
        var radius = 0f;
        foreach (var point in points) centre += point / points.Length;
        foreach (var point in points) radius = Math.Max(radius, Vector3.Distance(point, centre));
        return (centre, radius);
    }

    /// <summary>Returns the point at which a ray reaches a height, or its end if it is too far away.</summary>
    static Vector3 Down(Ray ray, float height, float range) =>
        ray.AtHeight(height) is { } hit && Vector3.Distance(hit, ray.Origin) < range ? hit : ray.At(range);
}
