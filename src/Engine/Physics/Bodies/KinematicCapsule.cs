using System.Numerics;

namespace Engine;

/// <summary>
/// A capsule on its object's feet that goes where it is told, at once: it slides along walls, climbs steps and slopes,
/// and knows whether it stands. It brings its own driven body and collider, so rays and triggers find it.
/// </summary>
public sealed class KinematicCapsule : Component
{
    /// <summary>Kept between the capsule and everything: a sweep that begins touching tells no normal.</summary>
    const float Skin = 0.02f;

    /// <summary>Who gets less than this share of his way is blocked, and who falls less than that is wedged.</summary>
    const float Unhindered = 0.95f, Wedged = 0.1f;

    const int MostTurns = 4;

    Body body = null!;
    float fall;

    public float Radius { get; set { field = value; Fit(); } } = 0.4f;
    public float Height { get; set { field = value; Fit(); } } = 1.8f;

    /// <summary>The highest step that he takes, up or down, without leaving the ground.</summary>
    public float Step { get; set; } = 0.3f;

    /// <summary>The steepest ground that he stands on, in degrees.</summary>
    public float Slope { get; set; } = 45;

    public Collider Collider { get; private set; } = null!;

    /// <summary>What he stood on after his last move.</summary>
    public Collider? Ground { get; private set; }

    public bool IsGrounded => Ground != null;

    Vector3 ToMiddle => Vector3.UnitY * (Height / 2 + Skin);
    QueryFilter Obstacles => new(Layers.CollidingWith(Object.Layer), ColliderKinds.Solids, body);
    static ColliderQuery Query => PhysicsWorld.Solver.Query;

    /// <summary>Goes that way on the level, and falls for that many seconds.</summary>
    public void Walk(Vector3 way, float seconds)
    {
        fall = IsGrounded ? PhysicsWorld.Gravity * seconds : fall + PhysicsWorld.Gravity * seconds;
        Move(way with { Y = -fall * seconds });
    }

    public void Move(Vector3 way)
    {
        if (!IsOn || !FiniteCheck.Validate(way, "way", this) || !FiniteCheck.Validate(Transform.Position, "position", this)) return;
        PhysicsWorld.Solver.ApplyChanges();
        var at = Free(Cross(Free(Transform.Position + ToMiddle), way with { Y = 0 }));
        Transform.Position = (way.Y > 0 ? Rise(at, way.Y) : Sink(at, -way.Y)) - ToMiddle;
    }

    /// <summary>Whether he could be so tall where he is.</summary>
    public bool HasRoomFor(float height) => !Sweep(Transform.Position + ToMiddle, Vector3.UnitY, height - Height, out _);

    protected override void OnCreated()
    {
        body = Object.GetOrAdd<Body>();
        body.Kind = BodyKind.Kinematic;
        Collider = Object.Add<Collider>(collider => collider.Form = ColliderForm.Capsule);
        Fit();
    }

    protected override void OnEnabled() => Collider.Enabled = true;
    protected override void OnDisabled()
    {
        Collider.Enabled = false;
        Ground = null;
        fall = 0;
    }

    void Fit()
    {
        if (Collider != null)
        {
            Collider.Radius = Radius;
            Collider.Height = Height;
            Collider.Centre = ToMiddle;
        }
    }

    /// <summary>Who is blocked tries the same way from a step's height, and comes down again.</summary>
    Vector3 Cross(Vector3 from, Vector3 way)
    {
        var low = Slide(from, way, onLevel: true);
        if (!IsGrounded || Gain(low) >= Unhindered * way.LengthSquared()) return low;
        var up = Sweep(from, Vector3.UnitY, Step, out var roof) ? Room(roof) : Step;
        var high = Slide(from + Vector3.UnitY * up, way, onLevel: true);
        if (Gain(high) <= Gain(low) || !Sweep(high, -Vector3.UnitY, up, out var floor) || !IsWalkable(floor)) return low;
        return floor.Point.Y - (from - ToMiddle).Y <= Step + Skin ? high - Vector3.UnitY * Room(floor) : low;

        float Gain(Vector3 to) => Vector3.Dot(to - from, way);
    }

    Vector3 Rise(Vector3 from, float height)
    {
        Ground = null;
        return Slide(from, Vector3.UnitY * height, onLevel: false);
    }

    /// <summary>Who stood stays on stairs and slopes. Who is wedged between steep faces stands too, or he would hang there for ever.</summary>
    Vector3 Sink(Vector3 from, float depth)
    {
        var reach = Math.Max(depth, IsGrounded ? Step : Skin);
        Ground = null;
        if (!Sweep(from, -Vector3.UnitY, reach, out var floor)) return from - Vector3.UnitY * depth;
        if (IsWalkable(floor))
        {
            Ground = floor.Collider;
            return from - Vector3.UnitY * Room(floor);
        }
        var slid = Slide(from, -Vector3.UnitY * depth, onLevel: false);
        if (from.Y - slid.Y < depth * Wedged) Ground = floor.Collider;
        return slid;
    }

    /// <param name="onLevel">Faces too steep to stand on count as upright, so that he does not slide up them.</param>
    Vector3 Slide(Vector3 at, Vector3 way, bool onLevel)
    {
        for (var turn = 0; turn < MostTurns && way.Length() is > ColliderQuery.Epsilon and var length; turn++)
        {
            if (!Sweep(at, way / length, length, out var hit)) return at + way;
            var gone = way * Math.Min(Room(hit) / length, 1);
            at += gone;
            way -= gone;
            var normal = onLevel && !IsWalkable(hit) ? hit.Normal with { Y = 0 } : hit.Normal;
            if (normal.Length() < ColliderQuery.Epsilon) at = Free(at);
            else way -= normal * Vector3.Dot(way, normal) / normal.LengthSquared();
        }
        return at;
    }

    /// <summary>His round foot touches the edge of a step with a tilted normal: then the face beside the edge decides.</summary>
    bool IsWalkable(in Hit hit)
    {
        var level = MathF.Cos(float.DegreesToRadians(Slope));
        if (hit.Normal.Y >= level) return true;
        if (hit.Normal.Y < Skin || hit.Point.Y > Transform.Position.Y + Step + Skin) return false;
        var above = hit.Point + (Vector3.UnitY * 2 - Vector3.Normalize(hit.Normal with { Y = 0 })) * Skin;
        return Query.Raycast(new(above, -Vector3.UnitY), 4 * Skin, Obstacles, out var face) && face.Normal.Y >= level;
    }

    bool Sweep(Vector3 from, Vector3 direction, float length, out Hit hit) =>
        Query.Sweep(new(Radius, Height), new(from, direction), length + Skin, Obstacles, out hit);

    Vector3 Free(Vector3 at) => Query.ResolveOverlap(new(Radius + Skin / 2, Height + Skin), at, Obstacles);

    static float Room(in Hit hit) => Math.Max(hit.Distance - Skin, 0);
}
