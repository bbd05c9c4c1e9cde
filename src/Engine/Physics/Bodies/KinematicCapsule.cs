using System.Numerics;

namespace Engine;

/// <summary>
/// A character's capsule that moves at once when told to: it slides along walls, climbs steps and slopes, and knows
/// whether it stands on the ground. The object's position is at its feet. It adds a kinematic body and a collider of
/// its own, so rays and triggers find it.
/// </summary>
public sealed class KinematicCapsule : Component
{
    /// <summary>Gap in metres kept between the capsule and obstacles. A sweep that starts in contact would find no surface direction.</summary>
    const float Skin = 0.02f;

    /// <summary>Shares of a wanted distance. Below the first a walk counts as blocked, below the second a fall counts as stuck.</summary>
    const float Unhindered = 0.95f, Wedged = 0.1f;

    const int MaxTurns = 4;

    Body body = null!;
    float fall;

    /// <summary>Radius in metres.</summary>
    public float Radius { get; set { field = value; Fit(); } } = 0.4f;

    /// <summary>Height in metres, from foot to head.</summary>
    public float Height { get; set { field = value; Fit(); } } = 1.8f;

    /// <summary>Highest step in metres that the capsule climbs or walks down without leaving the ground.</summary>
    public float Step { get; set; } = 0.3f;

    /// <summary>Steepest ground on which the capsule can stand, in degrees.</summary>
    public float Slope { get; set; } = 45;

    public Collider Collider { get; private set; } = null!;

    /// <summary>Collider on which the capsule stood after its last move, or null if it was in the air.</summary>
    public Collider? Ground { get; private set; }

    /// <summary>Whether the capsule stood on the ground after its last move.</summary>
    public bool IsGrounded => Ground != null;

    Vector3 ToMiddle => Vector3.UnitY * (Height / 2 + Skin);
    QueryFilter Obstacles => new(Layers.CollidingWith(Object.Layer), ColliderKinds.Solids, body);
    static ColliderQuery Query => PhysicsWorld.Solver.Query;

    /// <summary>Walks by a horizontal distance in metres, and falls by gravity for the given time.</summary>
    public void Walk(Vector3 movement, float seconds)
    {
        fall = IsGrounded ? PhysicsWorld.Gravity * seconds : fall + PhysicsWorld.Gravity * seconds;
        Move(movement with { Y = -fall * seconds });
    }

    /// <summary>Moves by a distance in metres, at once. Slides along walls, climbs steps and stops on the ground.</summary>
    public void Move(Vector3 movement)
    {
        if (!IsOn || !FiniteCheck.Validate(movement, "way", this) || !FiniteCheck.Validate(Transform.Position, "position", this)) return;
        PhysicsWorld.Solver.ApplyChanges();
        var at = Free(Cross(Free(Transform.Position + ToMiddle), movement with { Y = 0 }));
        Transform.Position = (movement.Y > 0 ? Rise(at, movement.Y) : Sink(at, -movement.Y)) - ToMiddle;
    }

    /// <summary>Whether the capsule would have room where it stands if it were this high, in metres.</summary>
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

    /// <summary>Moves horizontally. If the capsule is blocked, tries again from the height of a step and comes down behind it.</summary>
    Vector3 Cross(Vector3 from, Vector3 movement)
    {
        var low = Slide(from, movement, onLevel: true);
        if (!IsGrounded || Gain(low) >= Unhindered * movement.LengthSquared()) return low;
        var up = Sweep(from, Vector3.UnitY, Step, out var roof) ? FreeDistance(roof) : Step;
        var high = Slide(from + Vector3.UnitY * up, movement, onLevel: true);
        if (Gain(high) <= Gain(low) || !Sweep(high, -Vector3.UnitY, up, out var floor) || !IsWalkable(floor)) return low;
        return floor.Point.Y - (from - ToMiddle).Y <= Step + Skin ? high - Vector3.UnitY * FreeDistance(floor) : low;

        float Gain(Vector3 to) => Vector3.Dot(to - from, movement);
    }

    Vector3 Rise(Vector3 from, float height)
    {
        Ground = null;
        return Slide(from, Vector3.UnitY * height, onLevel: false);
    }

    /// <summary>
    /// Moves down until the capsule stands on something. On the ground it follows stairs and slopes downwards. If it is
    /// stuck between steep faces it counts as standing, or it would hang there for ever.
    /// </summary>
    Vector3 Sink(Vector3 from, float depth)
    {
        var reach = Math.Max(depth, IsGrounded ? Step : Skin);
        Ground = null;
        if (!Sweep(from, -Vector3.UnitY, reach, out var floor)) return from - Vector3.UnitY * depth;
        if (IsWalkable(floor))
        {
            Ground = floor.Collider;
            return from - Vector3.UnitY * FreeDistance(floor);
        }
        var slid = Slide(from, -Vector3.UnitY * depth, onLevel: false);
        if (from.Y - slid.Y < depth * Wedged) Ground = floor.Collider;
        return slid;
    }

    /// <summary>Moves along obstacles and returns the position reached.</summary>
    /// <param name="onLevel">Whether faces too steep to stand on count as vertical. The capsule then does not slide up them.</param>
    Vector3 Slide(Vector3 at, Vector3 movement, bool onLevel)
    {
        for (var turn = 0; turn < MaxTurns && movement.Length() is > ColliderQuery.Epsilon and var length; turn++)
        {
            if (!Sweep(at, movement / length, length, out var hit)) return at + movement;
            var gone = movement * Math.Min(FreeDistance(hit) / length, 1);
            at += gone;
            movement -= gone;
            var normal = onLevel && !IsWalkable(hit) ? hit.Normal with { Y = 0 } : hit.Normal;
            if (normal.Length() < ColliderQuery.Epsilon) at = Free(at);
            else movement -= normal * Vector3.Dot(movement, normal) / normal.LengthSquared();
        }
        return at;
    }

    /// <summary>
    /// Whether the capsule can stand on the surface that was hit. At the edge of a step its round foot gets a tilted
    /// direction, so the face beside the edge decides.
    /// </summary>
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

    /// <summary>Returns the nearest position at which the capsule is inside nothing.</summary>
    Vector3 Free(Vector3 at) => Query.ResolveOverlap(new(Radius + Skin / 2, Height + Skin), at, Obstacles);

    static float FreeDistance(in Hit hit) => Math.Max(hit.Distance - Skin, 0);
}
