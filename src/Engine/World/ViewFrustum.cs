using System.Numerics;

namespace Engine;

/// <summary>A camera at one moment: from where it looks, and which part of the world that puts into the picture.</summary>
readonly struct ViewFrustum
{
    /// <summary>A point beside the eye has no place in the picture; it counts as lying this far ahead.</summary>
    const float LeastDepth = 1e-4f;

    /// <summary>In metres, before the nearest that is seen and from there to the furthest. With less there would be no picture.</summary>
    const float LeastRange = 0.01f;

    /// <summary>Half the picture's size in metres is the first, and the second more with each metre of depth.</summary>
    readonly Vector2 half, widening;

    /// <summary>How much further than its radius a ball reaches across the slanting sides.</summary>
    readonly Vector2 slant;

    /// <summary>By how much the picture is pushed to the left with each metre up.</summary>
    readonly float shear;

    /// <param name="shape">The picture's width for a height of 1.</param>
    internal ViewFrustum(Camera camera, float shape)
        : this(camera.Transform.Position, camera.Transform.Rotation, camera.Near, camera.Far,
            half: new Vector2(shape, 1) * Math.Max(camera.HalfHeight, 0),
            widening: camera.HasPerspective ? new Vector2(shape, 1) * MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2)) * Math.Max(1, camera.MinAspectRatio / shape) : default)
    { }

    internal ViewFrustum(Vector3 eye, Quaternion rotation, float near, float far, Vector2 half, Vector2 widening = default, float shear = 0)
    {
        Eye = eye;
        this.half = half;
        this.widening = widening;
        this.shear = shear;
        Near = HasPerspective ? Math.Max(near, LeastRange) : near;
        Far = Math.Max(far, Near + LeastRange);
        Right = Vector3.Transform(Vector3.UnitX, rotation);
        Up = Vector3.Transform(Vector3.UnitY, rotation);
        Forward = Vector3.Transform(Vector3.UnitZ, rotation);
        slant = Vector2.SquareRoot(Vector2.One + widening * widening);
    }

    internal Vector3 Eye { get; }
    internal Vector3 Right { get; }
    internal Vector3 Up { get; }
    internal Vector3 Forward { get; }
    internal float Near { get; }
    internal float Far { get; }
    internal bool HasPerspective => widening.Y > 0;

    /// <summary>From the world to the graphics device's cube, whose sides and depth run from -1 to 1.</summary>
    internal Matrix4x4 ToClip
    {
        get
        {
            var size = 2 * HalfSizeAt(Near);
            var lens = HasPerspective ? Matrix4x4.CreatePerspectiveLeftHanded(size.X, size.Y, Near, Far) : Matrix4x4.CreateOrthographicLeftHanded(size.X, size.Y, Near, Far);
            return Matrix4x4.CreateLookToLeftHanded(Eye, Forward, Up) * lens * Matrix4x4.Identity with { M21 = -shear, M33 = 2, M43 = -1 };
        }
    }

    internal float DepthOf(Vector3 point) => Vector3.Dot(point - Eye, Forward);

    internal Vector2 HalfSizeAt(float depth) => half + widening * depth;

    internal bool Sees(Vector3 centre, float radius)
    {
        var depth = DepthOf(centre);
        if (depth + radius < Near || depth - radius > Far) return false;
        return Vector2.LessThanOrEqualAll(Vector2.Abs(Across(centre)), HalfSizeAt(depth) + slant * radius);
    }

    internal Vector3 ToViewport(Vector3 point)
    {
        var depth = DepthOf(point);
        return new(Across(point) / HalfSizeAt(Math.Abs(depth) < LeastDepth ? LeastDepth : depth) / 2 + new Vector2(0.5f), depth);
    }

    internal Ray RayThrough(Vector2 viewport)
    {
        var place = 2 * viewport - Vector2.One;
        return new(Eye + Along(place * HalfSizeAt(Near), Near), Vector3.Normalize(Along(place * widening, 1)));
    }

    Vector2 Across(Vector3 point) => new(Vector3.Dot(point - Eye, Right), Vector3.Dot(point - Eye, Up));
    Vector3 Along(Vector2 across, float depth) => Right * across.X + Up * across.Y + Forward * depth;
}
