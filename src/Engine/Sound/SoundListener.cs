using System.Numerics;

namespace Engine;

/// <summary>The position from which sounds in the world are heard, usually on the camera. If there are several, the one enabled last counts.</summary>
public sealed class SoundListener : Component
{
    /// <summary>Strongest panning, from 0 to 1. Even a sound from one side reaches both ears.</summary>
    const float Widest = 0.7f;

    static readonly List<SoundListener> soundListeners = [];

    /// <summary>The listener that counts, or null if there is none.</summary>
    public static SoundListener? Current => soundListeners.Count > 0 ? soundListeners[^1] : null;

    protected override void OnEnabled() => soundListeners.Add(this);
    protected override void OnDisabled() => soundListeners.Remove(this);

    /// <summary>Returns how loud a sound at a position is, from 0 to 1, and from which side it comes, from -1 for left to 1 for right.</summary>
    /// <param name="range">Distance in metres beyond which the sound is not heard.</param>
    internal (float Volume, float Pan) Hear(Vector3 place, float range)
    {
        var way = place - Transform.Position;
        var distance = way.Length();
        var near = Math.Max(0, 1 - distance / range);
        return (near * near, Widest * Vector3.Dot(way, Transform.Right) / Math.Max(1, distance));
    }
}
