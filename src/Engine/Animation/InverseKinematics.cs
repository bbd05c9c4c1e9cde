using System.Numerics;

namespace Engine;

public enum LimbKind { LeftFoot, RightFoot, LeftHand, RightHand }

/// <summary>Component that sets goals for arms and legs. Must be on the same object as the <see cref="Animator"/>.</summary>
public interface ILimbGoals
{
    /// <summary>Called in each frame after the clips have posed the character. Sets goals with <see cref="Animator.Reach"/>.</summary>
    void OnLimbGoals(Animator animator);
}

/// <summary>Bends an arm or leg so that its hand or foot reaches a goal. Turns the two bones above the hand or foot.</summary>
public sealed class InverseKinematics
{
    /// <summary>Smallest bend in metres. A limb that is fully straight or folded has no side to bend to.</summary>
    const float MinBend = 1e-3f;

    /// <summary>Seconds that a hand takes to reach a new goal, or to return from one.</summary>
    const float GraspSeconds = 0.12f;

    // The goal is relative to the character. Otherwise a hand that lets go would stay behind when the character moves on.
    Vector3 place;
    Quaternion? turn;
    float weight, wantedWeight;

    /// <summary>The hand or foot.</summary>
    public Transform? end;

    /// <summary>Direction in which the elbow or knee points, in the character's local coordinates.</summary>
    public Vector3 bend = Vector3.UnitZ;

    /// <summary>Object that the hand or foot follows while the game sets no goal, or null. Clips can move this one object instead of three bones.</summary>
    public Transform? follows;

    /// <summary>Whether the hand or foot exists and has two bones above it.</summary>
    internal bool IsWhole => end is { Parent.Parent: not null };

    /// <summary>Sets the goal.</summary>
    /// <param name="goal">World position.</param>
    /// <param name="rotation">World rotation, or null to keep that of the clips.</param>
    /// <param name="share">How far the limb follows the goal, 0 to 1.</param>
    internal void SetGoal(Transform figure, Vector3 goal, Quaternion? rotation, float share)
    {
        place = figure.FromWorld(goal);
        turn = Quaternion.Inverse(figure.Rotation) * rotation;
        wantedWeight = Math.Clamp(share, 0, 1);
    }

    internal void ClearGoal() => wantedWeight = 0;

    /// <summary>Turns the bones towards the goal.</summary>
    /// <param name="seconds">Time since the last frame.</param>
    internal void Pose(Transform figure, float seconds)
    {
        if (!IsWhole) return;
        weight += Math.Clamp(wantedWeight - weight, -seconds / GraspSeconds, seconds / GraspSeconds);
        var side = Vector3.Transform(bend, figure.Rotation);
        if (weight < 1 && follows.IsAlive()) Reach(end!, follows.Position, follows.Rotation, side, 1);
        if (weight > 0) Reach(end!, figure.PointToWorld(place), figure.Rotation * turn, side, weight);
    }

    static void Reach(Transform end, Vector3 goal, Quaternion? rotation, Vector3 side, float weight)
    {
        var (lower, upper) = (end.Parent!, end.Parent!.Parent!);
        var (first, second) = (Vector3.Distance(upper.Position, lower.Position), Vector3.Distance(lower.Position, end.Position));
        // The character is scaled to nothing, for example at the start of an effect that makes it grow.
        if (Math.Min(first, second) <= MinBend) return;
        var wasTurned = end.Rotation;
        var way = Vector3.Lerp(end.Position, goal, weight) - upper.Position;
        var along = Towards(way, upper.Forward);
        var reach = Math.Clamp(way.Length(), MathF.Abs(first - second) + MinBend, first + second - MinBend);
        var ahead = (first * first - second * second + reach * reach) / (2 * reach);
        var aside = Towards(Across(Vector3.Lerp(lower.Position - upper.Position, side, weight), along), upper.Right);
        Turn(upper, lower, along * ahead + aside * MathF.Sqrt(Math.Max(0, first * first - ahead * ahead)));
        Turn(lower, end, upper.Position + along * reach - lower.Position);
        if (rotation is { } wanted) end.Rotation = Quaternion.Slerp(wasTurned, wanted, weight);
    }

    /// <summary>Turns a bone by the smallest angle, so that its child lies in a direction.</summary>
    static void Turn(Transform bone, Transform child, Vector3 direction)
    {
        var from = Vector3.Normalize(child.Position - bone.Position);
        var between = Towards(from + Towards(direction, from), bone.Forward);
        bone.Rotation = new Quaternion(Vector3.Cross(from, between), Vector3.Dot(from, between)) * bone.Rotation;
    }

    /// <summary>Returns the part of a vector that is perpendicular to a direction.</summary>
    static Vector3 Across(Vector3 way, Vector3 along) => way - along * Vector3.Dot(way, along);

    /// <summary>Returns the direction of a vector, or another direction if the vector is too short.</summary>
    static Vector3 Towards(Vector3 way, Vector3 otherwise) => way.LengthSquared() > 1e-10f ? Vector3.Normalize(way) : otherwise;
}
