using System.Numerics;

namespace Engine;

/// <summary>The ears in the world. Of several, the one that was switched on last counts.</summary>
public sealed class SoundListener : Component
{
    /// <summary>Even a sound from one side reaches both ears.</summary>
    const float Widest = 0.7f;

    static readonly List<SoundListener> soundListeners = [];

    public static SoundListener? Current => soundListeners.Count > 0 ? soundListeners[^1] : null;

    protected override void OnEnabled() => soundListeners.Add(this);
    protected override void OnDisabled() => soundListeners.Remove(this);

    /// <summary>How loud a sound from there is, 0 to 1, and from which side it comes, -1 to 1.</summary>
    internal (float Volume, float Pan) Hear(Vector3 place, float range)
    {
        var way = place - Transform.Position;
        var distance = way.Length();
        var near = Math.Max(0, 1 - distance / range);
        return (near * near, Widest * Vector3.Dot(way, Transform.Right) / Math.Max(1, distance));
    }
}
