using System.Numerics;

namespace Engine;

/// <summary>An object that a figure moves. What of it no clip names, be it place, turn or scale, is left to the game.</summary>
sealed class Joint(Transform transform)
{
    /// <summary>The offset and not the position, so that a widget stays on its anchors.</summary>
    readonly Posture rest = new(transform.Offset3, transform.LocalRotation, transform.LocalScale);

    Vector3 turn, shift, scale = Vector3.One;
    bool turns, shifts, scales;
    Posture? shown;
    Posture fadesFrom;
    float fade, fadeLeft;

    readonly record struct Posture(Vector3 Place, Quaternion Turn, Vector3 Scale);

    internal void Claim(Channel channel)
    {
        turns |= channel == Channel.Turn;
        shifts |= channel == Channel.Shift;
        scales |= channel == Channel.Scale;
    }

    /// <summary>For the next pose.</summary>
    internal void Set(Channel channel, Vector3 numbers)
    {
        if (channel == Channel.Turn) turn = numbers;
        else if (channel == Channel.Shift) shift = numbers;
        else scale = numbers;
    }

    /// <summary>From wherever it is now, so that one fade can break into another.</summary>
    internal void Fade(float seconds)
    {
        fadesFrom = shown ?? rest;
        fade = seconds;
        fadeLeft = seconds;
    }

    internal void Pose(float seconds)
    {
        var posture = new Posture(rest.Place + shift, rest.Turn * Angles.ToRotation(turn), rest.Scale * scale);
        turn = Vector3.Zero;
        shift = Vector3.Zero;
        scale = Vector3.One;
        fadeLeft = Math.Max(fadeLeft - seconds, 0);
        Show(fadeLeft > 0 ? Mix(posture, fadesFrom, fadeLeft / fade) : posture);
    }

    internal void Rest() => Show(rest);

    void Show(Posture posture)
    {
        shown = posture;
        if (shifts) transform.Offset3 = posture.Place;
        if (turns) transform.LocalRotation = posture.Turn;
        if (scales) transform.LocalScale = posture.Scale;
    }

    static Posture Mix(Posture a, Posture b, float share) =>
        new(Vector3.Lerp(a.Place, b.Place, share), Quaternion.Slerp(a.Turn, b.Turn, share), Vector3.Lerp(a.Scale, b.Scale, share));
}
