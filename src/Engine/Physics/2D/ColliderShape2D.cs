using System.Numerics;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using SolverShape = nkast.Aether.Physics2D.Collision.Shapes.Shape;
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Engine;

/// <summary>A flat collider as its body sees it: its middle, and from there to its right and its upper side.</summary>
/// <param name="FixedAt">Without a body all of it is seen from this place in the world.</param>
readonly record struct ColliderShape2D(ColliderForm2D Form, Vector2 Middle, Vector2 Right, Vector2 Up, Vector2 FixedAt)
{
    /// <summary>The solver lets boxes rest twice this far apart; drawn in by it, they rest edge to edge.</summary>
    const float Inset = 0.0075f;

    /// <summary>From the middle to a side.</summary>
    const float LeastReach = 0.005f;

    internal bool IsEmpty => Math.Abs(Cross(Right, Up)) < LeastReach * LeastReach;

    /// <summary>Finite only if all its numbers are.</summary>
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

    /// <summary>Changes the shape in place: what squashes does so in every step, and new corners would be garbage.</summary>
    internal void ApplyTo(SolverShape shape, bool weighs)
    {
        if (shape is PolygonShape box) ApplyTo(box);
        if (shape is CircleShape ball) (ball.Position, ball.Radius) = (Middle.ToSolver(), Math.Max(Right.Length(), Up.Length()));
        // Only with a density does the solver work out the shape's middle, which it needs for triggers too.
        shape.Density = 1;
        if (!weighs) shape.Density = 0;
    }

    /// <summary>The corners go round against the clock, in a mirrored box too.</summary>
    void ApplyTo(PolygonShape box)
    {
        var (right, up) = (DrawnIn(Right), DrawnIn(Cross(Right, Up) > 0 ? Up : -Up));
        ReadOnlySpan<Vector2> corners = [-right - up, right - up, right + up, up - right];
        for (var i = 0; i < corners.Length; i++)
        {
            var side = Vector2.Normalize(corners[(i + 1) % corners.Length] - corners[i]);
            box.Vertices[i] = (Middle + corners[i]).ToSolver();
            box.Normals[i] = new(side.Y, -side.X);
        }
    }

    /// <summary>By the local places alone: the way through the world would round differently wherever the body goes.</summary>
    static Matrix4x4 ToBody(Transform collider, Transform body)
    {
        var toBody = Matrix4x4.Identity;
        for (var at = collider; at != body; at = at.Parent!)
            toBody *= (Matrix4x4.CreateScale(at.LocalScale) * Matrix4x4.CreateFromQuaternion(at.LocalRotation)) with { Translation = at.LocalPosition };
        return toBody * Matrix4x4.CreateScale(body.WorldScale);
    }

    static Vector2 DrawnIn(Vector2 reach) => Vector2.Normalize(reach) * Math.Max(reach.Length() - Inset, LeastReach);

    static float Cross(Vector2 one, Vector2 other) => one.X * other.Y - one.Y * other.X;
}
