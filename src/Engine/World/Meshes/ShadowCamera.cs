using System.Numerics;

namespace Engine;

/// <summary>
/// Finds the square that the sun must look at to put shadows into a camera's picture. It moves and grows in steps:
/// shadows don't shimmer so, and those of a scenery that stands still are seldom drawn anew.
/// </summary>
static class ShadowCamera
{
    /// <summary>Shadows are wanted from the ground at height 0 up to so many metres.</summary>
    const float StreetHeight = 3;

    /// <summary>So many steps make its width. A step is a whole number of the shadow map's pixels.</summary>
    const float Steps = 16;

    const float Growth = 1.15f;

    /// <summary>Room for being half a step off, and for the rim at which shadows fade.</summary>
    const float Margin = 1.15f;

    /// <summary>In metres towards the sun and away from it, beyond the square's own half width.</summary>
    const float Reach = 30;

    /// <summary>For a sun so low that x and z nearly lie on one line.</summary>
    const float MostShear = 0.5f;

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
    /// Looks along the sun's light, with the world's x along one side of the square and its z, once sheared, along the other.
    /// Walls mostly run so, and their shadows would have saw teeth if they crossed the map's pixels at a slant.
    /// </summary>
    static (Quaternion Turn, float Shear) AlongWalls(Vector3 sun)
    {
        var turn = EulerAngles.LookRotation(sun);
        var x = Vector3.Transform(Vector3.UnitX, Quaternion.Inverse(turn));
        turn *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(x.Y, x.X));
        var z = Vector3.Transform(Vector3.UnitZ, Quaternion.Inverse(turn));
        return (turn, z.Y == 0 ? 0 : Math.Clamp(z.X / z.Y, -MostShear, MostShear));
    }

    /// <summary>It holds the places at which the corners of the picture enter the street and reach the ground.</summary>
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

    static Vector3 Down(Ray ray, float height, float range) =>
        ray.AtHeight(height) is { } hit && Vector3.Distance(hit, ray.Origin) < range ? hit : ray.At(range);
}
