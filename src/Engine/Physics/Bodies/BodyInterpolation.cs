using System.Numerics;

namespace Engine;

readonly record struct Pose(Vector3 Position, Quaternion Rotation)
{
    internal static Pose Origin => new(Vector3.Zero, Quaternion.Identity);
}

/// <summary>
/// Where a body truly is, and where it was a step before. The solver and the game both write its transform:
/// whatever differs from what was last written there is the game's doing.
/// </summary>
sealed class BodyInterpolation
{
    /// <summary>What the game moves further in one physics step has jumped, and is not shown on the way.</summary>
    const float LongestGlide = 2;

    Component owner = null!;
    Transform transform = null!;
    Pose written, trueLocal, shownLocal;
    bool isNew, isBetween;

    internal Pose Now { get; private set; } = Pose.Origin;
    internal Pose Before { get; private set; } = Pose.Origin;

    Pose InWorld => new(transform.Position, transform.Rotation);
    Pose Local => new(transform.Offset3, transform.LocalRotation);

    internal void Begin(Component body)
    {
        owner = body;
        transform = body.Transform;
        isNew = true;
    }

    internal void BeginStep()
    {
        Before = Now;
        ReadTransform(mayGlide: true);
    }

    /// <summary>Takes over where the game has put or turned the object.</summary>
    internal void ReadTransform(bool mayGlide)
    {
        UndoInterpolation();
        var found = InWorld;
        if (found == written && !isNew) return;
        if (isNew || found.Position != written.Position) TakePosition(found.Position, mayGlide && !isNew);
        if (isNew || found.Rotation != written.Rotation) TakeRotation(found.Rotation, mayGlide && !isNew);
        written = InWorld;
        isNew = false;
    }

    internal void SetPose(Pose pose)
    {
        if (pose == Now) return;
        if (pose.Position != Now.Position) transform.Position = pose.Position;
        if (pose.Rotation != Now.Rotation) transform.Rotation = pose.Rotation;
        Now = pose;
        written = InWorld;
    }

    internal void Interpolate(float share)
    {
        if (Before == Now) return;
        trueLocal = Local;
        if (Before.Position != Now.Position) transform.Position = Vector3.Lerp(Before.Position, Now.Position, share);
        if (Before.Rotation != Now.Rotation) transform.Rotation = Quaternion.Slerp(Before.Rotation, Now.Rotation, share);
        shownLocal = Local;
        isBetween = true;
    }

    internal void UndoInterpolation()
    {
        if (!isBetween) return;
        isBetween = false;
        if (transform.Offset3 == shownLocal.Position) transform.Offset3 = trueLocal.Position;
        if (transform.LocalRotation == shownLocal.Rotation) transform.LocalRotation = trueLocal.Rotation;
    }

    void TakePosition(Vector3 position, bool glides)
    {
        if (FiniteCheck.Validate(position, "position", owner)) Now = Now with { Position = position };
        else transform.Position = Now.Position;
        if (!glides || Vector3.Distance(Before.Position, Now.Position) > LongestGlide) Before = Before with { Position = Now.Position };
    }

    void TakeRotation(Quaternion rotation, bool glides)
    {
        if (FiniteCheck.Validate(rotation, owner)) Now = Now with { Rotation = Quaternion.Normalize(rotation) };
        else transform.Rotation = Now.Rotation;
        if (!glides) Before = Before with { Rotation = Now.Rotation };
    }
}
