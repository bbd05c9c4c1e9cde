using System.Numerics;

namespace Engine;

/// <summary>An object moved by an animator. Only the channels that clips use are written; the rest is left to the game.</summary>
sealed class Bone(Transform transform)
{
    /// <summary>Pose in the template. Stores the offset instead of the position, so that a widget stays at its anchors.</summary>
    readonly BonePose rest = new(transform.Offset3, transform.LocalRotation, transform.LocalScale);

    Vector3 turn, shift, scale = Vector3.One;
    bool turns, shifts, scales;
    BonePose? shown;
    BonePose fadesFrom;
    float fade, fadeLeft;

    readonly record struct BonePose(Vector3 Place, Quaternion Turn, Vector3 Scale);

    /// <summary>Lets clips move the bone in a channel. All other channels are left to the game.</summary>
    internal void AddChannel(AnimationChannel animationChannel)
    {
        turns |= animationChannel == AnimationChannel.Turn;
        shifts |= animationChannel == AnimationChannel.Shift;
        scales |= animationChannel == AnimationChannel.Scale;
    }

    /// <summary>Sets the values of a channel for the next pose, relative to the template.</summary>
    internal void Set(AnimationChannel animationChannel, Vector3 numbers)
    {
        if (animationChannel == AnimationChannel.Turn) turn = numbers;
        else if (animationChannel == AnimationChannel.Shift) shift = numbers;
        else scale = numbers;
    }

    /// <summary>Starts a fade from the current pose to the next ones. Works in the middle of another fade.</summary>
    internal void Fade(float seconds)
    {
        fadesFrom = shown ?? rest;
        fade = seconds;
        fadeLeft = seconds;
    }

    /// <summary>Writes the pose to the object and clears the channels' values.</summary>
    /// <param name="seconds">Time since the last frame.</param>
    internal void Pose(float seconds)
    {
        var bonePose = new BonePose(rest.Place + shift, rest.Turn * EulerAngles.ToRotation(turn), rest.Scale * scale);
        turn = Vector3.Zero;
        shift = Vector3.Zero;
        scale = Vector3.One;
        fadeLeft = Math.Max(fadeLeft - seconds, 0);
        Show(fadeLeft > 0 ? Mix(bonePose, fadesFrom, fadeLeft / fade) : bonePose);
    }

    /// <summary>Puts the object back into its pose in the template.</summary>
    internal void ResetPose() => Show(rest);

    void Show(BonePose bonePose)
    {
        shown = bonePose;
        if (shifts) transform.Offset3 = bonePose.Place;
        if (turns) transform.LocalRotation = bonePose.Turn;
        if (scales) transform.LocalScale = bonePose.Scale;
    }

    static BonePose Mix(BonePose a, BonePose b, float share) =>
        new(Vector3.Lerp(a.Place, b.Place, share), Quaternion.Slerp(a.Turn, b.Turn, share), Vector3.Lerp(a.Scale, b.Scale, share));
}
