using System.Numerics;

namespace Engine;

/// <summary>View of a camera at one moment: its position, directions and limits. Converts positions and tells what is in view.</summary>
readonly struct ViewFrustum
{
    /// <summary>Smallest depth in metres used for conversions. A point beside the eye has no place in the picture.</summary>
    const float LeastDepth = 1e-4f;

    /// <summary>Smallest distance in metres to the near limit, and between the limits. The projection fails below this.</summary>
    const float LeastRange = 0.01f;

    /// <summary>Half the size of the view in metres at the eye, and its growth with each metre of depth.</summary>
    readonly Vector2 half, widening;

    /// <summary>Factor on a ball's radius when it is compared with the view's slanting sides.</summary>
    readonly Vector2 slant;

    /// <summary>Shift of the picture to the left for each metre up.</summary>
    readonly float shear;

    /// <param name="aspectRatio">Width of the picture divided by its height.</param>
    internal ViewFrustum(Camera camera, float aspectRatio)
        : this(camera.Transform.Position, camera.Transform.Rotation, camera.Near, camera.Far,
            half: new Vector2(aspectRatio, 1) * Math.Max(camera.HalfHeight, 0),
            widening: camera.HasPerspective ? new Vector2(aspectRatio, 1) * MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2)) * Math.Max(Display.IsWide ? 1 : camera.UprightView, camera.MinAspectRatio / aspectRatio) : default)
    { }

    /// <param name="half">Half the size of the view in metres at the eye.</param>
    /// <param name="widening">Growth of <paramref name="half"/> with each metre of depth. 0 without perspective.</param>
    /// <param name="shear">Shift of the picture to the left for each metre up.</param>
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

    /// <summary>Position from which the view is seen, in world coordinates.</summary>
    internal Vector3 Eye { get; }

    internal Vector3 Right { get; }
    internal Vector3 Up { get; }
    internal Vector3 Forward { get; }

    /// <summary>Distance in metres at which the view begins.</summary>
    internal float Near { get; }

    /// <summary>Distance in metres at which the view ends.</summary>
    internal float Far { get; }

    internal bool HasPerspective => widening.Y > 0;

    /// <summary>Matrix from the world to the graphics device's clip space, in which x, y and depth run from -1 to 1.</summary>
    internal Matrix4x4 ToClip
    {
        get
        {
            var size = 2 * HalfSizeAt(Near);
            var lens = HasPerspective ? Matrix4x4.CreatePerspectiveLeftHanded(size.X, size.Y, Near, Far) : Matrix4x4.CreateOrthographicLeftHanded(size.X, size.Y, Near, Far);
            return Matrix4x4.CreateLookToLeftHanded(Eye, Forward, Up) * lens * Matrix4x4.Identity with { M21 = -shear, M33 = 2, M43 = -1 };
        }
    }

    /// <summary>Returns the distance of a point in metres, along the viewing direction.</summary>
    internal float DepthOf(Vector3 point) => Vector3.Dot(point - Eye, Forward);

    /// <summary>Returns half the width and height of the view at a depth, in metres.</summary>
    internal Vector2 HalfSizeAt(float depth) => half + widening * depth;

    /// <summary>Whether any part of a ball lies within the view.</summary>
    internal bool Sees(Vector3 centre, float radius)
    {
        var depth = DepthOf(centre);
        if (depth + radius < Near || depth - radius > Far) return false;
        return Vector2.LessThanOrEqualAll(Vector2.Abs(Across(centre)), HalfSizeAt(depth) + slant * radius);
    }

    /// <summary>Converts a world position to a share of the picture, from (0, 0) at the lower left to (1, 1), and its depth in metres.</summary>
    internal Vector3 ToViewport(Vector3 point)
    {
        var depth = DepthOf(point);
        return new(Across(point) / HalfSizeAt(Math.Abs(depth) < LeastDepth ? LeastDepth : depth) / 2 + new Vector2(0.5f), depth);
    }

    /// <summary>Returns the ray of all world positions that appear at a point of the picture, from (0, 0) at the lower left to (1, 1).</summary>
    internal Ray RayThrough(Vector2 viewport)
    {
        var place = 2 * viewport - Vector2.One;
        return new(Eye + Along(place * HalfSizeAt(Near), Near), Vector3.Normalize(Along(place * widening, 1)));
    }

    Vector2 Across(Vector3 point) => new(Vector3.Dot(point - Eye, Right), Vector3.Dot(point - Eye, Up));
    Vector3 Along(Vector2 across, float depth) => Right * across.X + Up * across.Y + Forward * depth;
}
