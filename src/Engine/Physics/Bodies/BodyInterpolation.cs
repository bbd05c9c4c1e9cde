using System.Numerics;

namespace Engine;

readonly record struct Pose(Vector3 Position, Quaternion Rotation)
{
    internal static Pose Origin => new(Vector3.Zero, Quaternion.Identity);
}

/// <summary>
/// Keeps a body's pose of the last two physics steps and shows the object between them. The game and the solver both
/// write the transform: a value that the solver has not written comes from the game.
/// </summary>
sealed class BodyInterpolation
{
    /// <summary>Longest move by the game in one physics step, in metres, that is interpolated. After a longer one the object jumps.</summary>
    const float LongestGlide = 2;

    Component owner = null!;
    Transform transform = null!;
    Pose written, trueLocal, shownLocal;
    bool isNew, isBetween;

    /// <summary>Pose at the end of the last physics step, in world coordinates.</summary>
    internal Pose Now { get; private set; } = Pose.Origin;

    /// <summary>Pose one physics step before <see cref="Now"/>, in world coordinates.</summary>
    internal Pose Before { get; private set; } = Pose.Origin;

    Pose InWorld => new(transform.Position, transform.Rotation);
    Pose Local => new(transform.Offset3, transform.LocalRotation);

    /// <summary>Starts tracking a body's transform.</summary>
    internal void Begin(Component body)
    {
        owner = body;
        transform = body.Transform;
        isNew = true;
    }

    /// <summary>Keeps the current pose as the previous one, then takes over what the game has changed. Called before each physics step.</summary>
    internal void BeginStep()
    {
        Before = Now;
        ReadTransform(mayGlide: true);
    }

    /// <summary>Takes over the object's pose if the game has moved or turned the object.</summary>
    /// <param name="mayGlide">Whether a short move is interpolated. Otherwise the object jumps.</param>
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

    /// <summary>Stores the pose that the solver has worked out, and writes it to the transform.</summary>
    internal void SetPose(Pose pose)
    {
        if (pose == Now) return;
        if (pose.Position != Now.Position) transform.Position = pose.Position;
        if (pose.Rotation != Now.Rotation) transform.Rotation = pose.Rotation;
        Now = pose;
        written = InWorld;
    }

    /// <summary>Shows the object between its last two poses: at the previous one for 0, at the current one for 1.</summary>
    internal void Interpolate(float share)
    {
        if (Before == Now) return;
        trueLocal = Local;
        if (Before.Position != Now.Position) transform.Position = Vector3.Lerp(Before.Position, Now.Position, share);
        if (Before.Rotation != Now.Rotation) transform.Rotation = Quaternion.Slerp(Before.Rotation, Now.Rotation, share);
        shownLocal = Local;
        isBetween = true;
    }

    /// <summary>Puts the object back from the interpolated pose to its true pose. A change that the game has made since then stays.</summary>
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
