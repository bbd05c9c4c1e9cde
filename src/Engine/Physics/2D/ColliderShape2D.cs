using System.Numerics;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using SolverShape = nkast.Aether.Physics2D.Collision.Shapes.Shape;
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Engine;

/// <summary>Shape of a 2D collider, relative to its body.</summary>
/// <param name="Middle">Centre of the shape.</param>
/// <param name="Right">From the centre to the right side.</param>
/// <param name="Up">From the centre to the upper side.</param>
/// <param name="FixedAt">World position of a collider without a body, to which the rest is relative.</param>
readonly record struct ColliderShape2D(ColliderForm2D Form, Vector2 Middle, Vector2 Right, Vector2 Up, Vector2 FixedAt)
{
    /// <summary>Distance in metres by which each side is moved inwards. The solver keeps resting boxes apart by twice as much, so they seem to touch.</summary>
    const float Inset = 0.0075f;

    /// <summary>Smallest distance in metres from the centre to a side.</summary>
    const float LeastReach = 0.005f;

    /// <summary>Whether the shape is too small for the solver.</summary>
    internal bool IsEmpty => Math.Abs(Cross(Right, Up)) < LeastReach * LeastReach;

    /// <summary>Sum of all measures, for a check whether they are finite.</summary>
    internal Vector3 Reach => new(FixedAt + Middle + Right + Up, 0);

    internal static ColliderShape2D Of(Collider2D collider, Body2D? body)
    {
        var toBody = body == null ? collider.Transform.ToWorld with { Translation = default } : ToBody(collider.Transform, body.Transform);
        var half = collider.Form == ColliderForm2D.Box ? collider.Size / 2 : new(collider.Radius);
        return new(collider.Form, Vector2.Transform(collider.Centre, toBody),
            Vector2.TransformNormal(new(half.X, 0), toBody), Vector2.TransformNormal(new(0, half.Y), toBody),
            body == null ? collider.Transform.Position.AsVector2() : default);
    }

    internal SolverShape NewShape() => Form == ColliderForm2D.Box ? new PolygonShape(PolygonTools.CreateRectangle(1, 1), 1) : new CircleShape(1, 1);

    /// <summary>
    /// Writes the measures into the solver's shape. Changing the shape in place avoids garbage, since animated objects
    /// change it in every step.
    /// </summary>
    /// <param name="weighs">Whether the shape adds to the body's mass.</param>
    internal void ApplyTo(SolverShape shape, bool weighs)
    {
        if (shape is PolygonShape box) ApplyTo(box);
        if (shape is CircleShape ball) (ball.Position, ball.Radius) = (Middle.ToSolver(), Math.Max(Right.Length(), Up.Length()));
        // The solver works out the centre only for a shape with a density, and needs it for triggers, too.
        shape.Density = 1;
        if (!weighs) shape.Density = 0;
    }

    /// <summary>Sets the corners counter-clockwise, also in a mirrored box.</summary>
    void ApplyTo(PolygonShape box)
    {
        var (right, up) = (Shortened(Right), Shortened(Cross(Right, Up) > 0 ? Up : -Up));
        ReadOnlySpan<Vector2> corners = [-right - up, right - up, right + up, up - right];
        for (var i = 0; i < corners.Length; i++)
        {
            var side = Vector2.Normalize(corners[(i + 1) % corners.Length] - corners[i]);
            box.Vertices[i] = (Middle + corners[i]).ToSolver();
            box.Normals[i] = new(side.Y, -side.X);
        }
    }

    /// <summary>
    /// Returns the matrix from the collider to its body. Uses local positions only: world positions would give
    /// different rounding errors wherever the body goes.
    /// </summary>
    static Matrix4x4 ToBody(Transform collider, Transform body)
    {
        var toBody = Matrix4x4.Identity;
        for (var at = collider; at != body; at = at.Parent!)
            toBody *= (Matrix4x4.CreateScale(at.LocalScale) * Matrix4x4.CreateFromQuaternion(at.LocalRotation)) with { Translation = at.LocalPosition };
        return toBody * Matrix4x4.CreateScale(body.WorldScale);
    }

    static Vector2 Shortened(Vector2 reach) => Vector2.Normalize(reach) * Math.Max(reach.Length() - Inset, LeastReach);

    static float Cross(Vector2 one, Vector2 other) => one.X * other.Y - one.Y * other.X;
}
