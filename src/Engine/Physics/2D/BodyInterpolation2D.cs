using System.Numerics;

namespace Engine;

/// <summary>
/// Keeps a flat body and its transform in step. The solver moves the one and the game the other, and a smooth body
/// is shown elsewhere than it is. A pose is x, y and the angle in radians.
/// </summary>
sealed class BodyInterpolation2D(Body2D body)
{
    Vector3 before;

    // As the transform was left: whatever differs from this, the game has changed.
    Vector3 shownPlace;
    Quaternion shownRotation;
    float shownAngle;
    bool isLost;

    internal Vector3 Now { get; private set; }

    /// <summary>How many parents it has. They are placed first, since they take their children along.</summary>
    internal int Depth { get; private set; }

    Transform Transform => body.Transform;

    /// <summary>A driven body that the solver has not moved leaves its place to its parent.</summary>
    bool Rides => body.Kind == BodyKind2D.Kinematic && before.AsVector2() == Now.AsVector2();

    float Angle => MathF.Atan2(-Transform.Up.X, Transform.Up.Y);

    internal void Begin()
    {
        if (!IsFinite()) return;
        Note();
        shownAngle = Angle;
        Now = new(shownPlace.AsVector2(), shownAngle);
        before = Now;
    }

    /// <summary>What the game has changed counts at once and without a way there; the rest of the pose is kept.</summary>
    internal void ReadTransform()
    {
        Depth = 0;
        for (var above = Transform.Parent; above != null; above = above.Parent) Depth++;
        if (!IsFinite()) return;
        var place = Transform.Position;
        var pose = Now;
        if (place.X != shownPlace.X) before.X = pose.X = place.X;
        if (place.Y != shownPlace.Y) before.Y = pose.Y = place.Y;
        if (Transform.Rotation != shownRotation)
        {
            shownAngle = Angle;
            before.Z = pose.Z = shownAngle;
        }
        Now = pose;
        Note();
    }

    /// <summary>The solver has made a step.</summary>
    internal void SetPose(Vector3 pose)
    {
        (before, Now) = (Now, pose);
        if (Rides) ReadTransform();
        Interpolate(1);
    }

    /// <summary>Puts the object that share of the way from its last pose but one to its last.</summary>
    internal void Interpolate(float share)
    {
        if (isLost) return;
        var pose = share < 1 && body.Smooth ? before + (Now - before) * share : Now;
        if (!Rides) Transform.Position = new(pose.X, pose.Y, Transform.Position.Z);
        var isTurnedByParent = body.Kind == BodyKind2D.Dynamic && Transform.Rotation != shownRotation;
        if (pose.Z != shownAngle || isTurnedByParent) Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, pose.Z);
        shownAngle = pose.Z;
        Note();
    }

    void Note() => (shownPlace, shownRotation) = (Transform.Position, Transform.Rotation);

    /// <summary>An object that is nowhere goes back to where it was. If a parent is at fault, the body goes on without it.</summary>
    bool IsFinite()
    {
        if (!FiniteCheck.Validate(Transform.LocalRotation, body)) Transform.LocalRotation = Quaternion.Identity;
        if (!FiniteCheck.Validate(Transform.LocalPosition, "place", body)) Transform.Position = shownPlace;
        isLost = !FiniteCheck.Validate(Transform.Position * Transform.Rotation.Length(), "parent's place", body);
        return !isLost;
    }
}
