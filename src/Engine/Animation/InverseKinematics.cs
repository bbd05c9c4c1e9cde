using System.Numerics;

namespace Engine;

public enum LimbKind { LeftFoot, RightFoot, LeftHand, RightHand }

/// <summary>Is asked in each frame, once the figure on its object stands in its pose, to say where the limbs reach.</summary>
public interface ILimbGoals
{
    void OnLimbGoals(Animator animator);
}

/// <summary>An arm or a leg: it brings its hand or foot to a goal by turning the two joints above it.</summary>
public sealed class InverseKinematics
{
    /// <summary>In metres. A limb that is quite straight or quite folded has no side to bend to.</summary>
    const float Slack = 1e-3f;

    /// <summary>How long a hand takes to grasp and to let go.</summary>
    const float GraspSeconds = 0.12f;

    // The goal is kept as the figure sees it: a hand that lets go must not stay behind when the figure runs on.
    Vector3 place;
    Quaternion? turn;
    float weight, wantedWeight;

    /// <summary>The hand or foot.</summary>
    public Transform? end;

    /// <summary>To where the elbow or knee points, as the figure sees it.</summary>
    public Vector3 bend = Vector3.UnitZ;

    /// <summary>An object to which it keeps while the game gives it no goal: clips can move that in place of three joints.</summary>
    public Transform? follows;

    internal bool IsWhole => end is { Parent.Parent: not null };

    internal void SetGoal(Transform figure, Vector3 goal, Quaternion? rotation, float share)
    {
        place = figure.FromWorld(goal);
        turn = Quaternion.Inverse(figure.Rotation) * rotation;
        wantedWeight = Math.Clamp(share, 0, 1);
    }

    internal void ClearGoal() => wantedWeight = 0;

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
        // Scaled to nothing, as a figure that pops up begins.
        if (Math.Min(first, second) <= Slack) return;
        var wasTurned = end.Rotation;
        var way = Vector3.Lerp(end.Position, goal, weight) - upper.Position;
        var along = Towards(way, upper.Forward);
        var reach = Math.Clamp(way.Length(), MathF.Abs(first - second) + Slack, first + second - Slack);
        var ahead = (first * first - second * second + reach * reach) / (2 * reach);
        var aside = Towards(Across(Vector3.Lerp(lower.Position - upper.Position, side, weight), along), upper.Right);
        Turn(upper, lower, along * ahead + aside * MathF.Sqrt(Math.Max(0, first * first - ahead * ahead)));
        Turn(lower, end, upper.Position + along * reach - lower.Position);
        if (rotation is { } wanted) end.Rotation = Quaternion.Slerp(wasTurned, wanted, weight);
    }

    /// <summary>By the shortest turn, so that the child lies in that direction.</summary>
    static void Turn(Transform joint, Transform child, Vector3 direction)
    {
        var from = Vector3.Normalize(child.Position - joint.Position);
        var between = Towards(from + Towards(direction, from), joint.Forward);
        joint.Rotation = Quaternion.Normalize(new Quaternion(Vector3.Cross(from, between), Vector3.Dot(from, between)) * joint.Rotation);
    }

    static Vector3 Across(Vector3 way, Vector3 along) => way - along * Vector3.Dot(way, along);
    static Vector3 Towards(Vector3 way, Vector3 otherwise) => way.LengthSquared() > 1e-10f ? Vector3.Normalize(way) : otherwise;
}
