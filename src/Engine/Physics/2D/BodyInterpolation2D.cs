using System.Numerics;

namespace Engine;

/// <summary>
/// Keeps the poses of a 2D body and its object in step. The solver moves the body, the game moves the object, and
/// frames show the object between two steps. A pose is x, y and an angle in radians.
/// </summary>
sealed class BodyInterpolation2D(Body2D body)
{
    Vector3 before;

    // Values last written to the transform. If the transform differs, the game has changed it.
    Vector3 shownPlace;
    Quaternion shownRotation;
    float shownAngle;
    bool isLost;

    /// <summary>Pose after the last physics step.</summary>
    internal Vector3 Now { get; private set; }

    /// <summary>Number of parents of the object. Parents are placed before their children, which move with them.</summary>
    internal int Depth { get; private set; }

    Transform Transform => body.Transform;

    /// <summary>Whether the body moves with its parent object: a kinematic body that the solver has not moved.</summary>
    bool MovesWithParent => body.Kind == BodyKind2D.Kinematic && before.AsVector2() == Now.AsVector2();

    float Angle => MathF.Atan2(-Transform.Up.X, Transform.Up.Y);

    /// <summary>Starts tracking the object from its current position and rotation.</summary>
    internal void Begin()
    {
        if (!IsFinite()) return;
        Note();
        shownAngle = Angle;
        Now = new(shownPlace.AsVector2(), shownAngle);
        before = Now;
    }

    /// <summary>Takes over what the game has changed in the transform, at once and without interpolation.</summary>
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

    /// <summary>Stores the pose that the solver has worked out, and writes it to the transform.</summary>
    internal void SetPose(Vector3 pose)
    {
        (before, Now) = (Now, pose);
        if (MovesWithParent) ReadTransform();
        Interpolate(1);
    }

    /// <summary>Shows the object between its last two poses: at the previous one for 0, at the current one for 1.</summary>
    internal void Interpolate(float share)
    {
        if (isLost) return;
        var pose = share < 1 && body.IsInterpolated ? before + (Now - before) * share : Now;
        if (!MovesWithParent) Transform.Position = new(pose.X, pose.Y, Transform.Position.Z);
        var isTurnedByParent = body.Kind == BodyKind2D.Dynamic && Transform.Rotation != shownRotation;
        if (pose.Z != shownAngle || isTurnedByParent) Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, pose.Z);
        shownAngle = pose.Z;
        Note();
    }

    void Note() => (shownPlace, shownRotation) = (Transform.Position, Transform.Rotation);

    /// <summary>
    /// Whether the object's position and rotation are finite. An invalid object goes back to its last position. If a
    /// parent is invalid, the body moves on without its object.
    /// </summary>
    bool IsFinite()
    {
        if (!FiniteCheck.Validate(Transform.LocalRotation, body)) Transform.LocalRotation = Quaternion.Identity;
        if (!FiniteCheck.Validate(Transform.LocalPosition, "place", body)) Transform.Position = shownPlace;
        isLost = !FiniteCheck.Validate(Transform.Position * Transform.Rotation.Length(), "parent's place", body);
        return !isLost;
    }
}
