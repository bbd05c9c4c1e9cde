using System.Numerics;

namespace Engine;

/// <summary>
/// One movement, such as a step or a punch, as keys for each bone. A key is a time from 0 to 1 and three
/// numbers relative to the template's pose: degrees, an offset or scale factors. Two keys at the same time make a jump.
/// </summary>
public sealed class AnimationClip
{
    /// <summary>Duration in seconds.</summary>
    public float seconds = 1;

    /// <summary>Whether the clip repeats, moving from its last keys back to its first. Otherwise it stays at its end.</summary>
    public bool loops;

    /// <summary>Keys for the rotation of bones in degrees, by bone name. A key holds its time from 0 to 1, then x, y and z.</summary>
    public Dictionary<string, Vector4[]> turn = [];

    /// <summary>Keys for the offset of bones, by bone name. A key holds its time from 0 to 1, then x, y and z.</summary>
    public Dictionary<string, Vector4[]> shift = [];

    /// <summary>Keys for the scale factors of bones, by bone name. A key holds its time from 0 to 1, then x, y and z.</summary>
    public Dictionary<string, Vector4[]> scale = [];

    /// <summary>How far arms and legs of meshes in <see cref="Animator.SwingingMeshes"/> swing, from 0 to 1. They take two steps in the clip's duration.</summary>
    public float swing;

    public AnimationEvent[] events = [];

    /// <summary>All keys of the clip, one entry for each bone and channel.</summary>
    internal (string Bone, AnimationChannel Channel, Vector4[] Keys)[] Curves { get; private set; } = [];

    /// <summary>
    /// Returns the values between keys at a time from 0 to 1. The curve is smooth, never goes beyond a key, and rests
    /// where it changes direction.
    /// </summary>
    internal Vector3 Sample(Vector4[] keys, float share)
    {
        share = loops ? share % 1 : Math.Min(share, 1);
        var next = 0;
        while (next < keys.Length && keys[next].X <= share) next++;
        var before = Key(keys, next - 2);
        var from = Key(keys, next - 1);
        var to = Key(keys, next);
        var after = Key(keys, next + 1);
        var span = to.X - from.X;
        var t = (share - from.X) / span;
        var swing = Slope(before, from, to) * (1 - t) - Slope(from, to, after) * t;
        return Vector3.Lerp(Numbers(from), Numbers(to), t * t * (3 - 2 * t)) + swing * (span * t * (1 - t));
    }

    /// <summary>Checks the data from a content file and fills <see cref="Curves"/>. Logs and leaves out what is invalid.</summary>
    internal void Prepare(SourceLocation sourceLocation)
    {
        if (seconds is not (> 0 and < float.PositiveInfinity))
        {
            Log.Error($"{sourceLocation.Property(nameof(seconds))}: expected a time above 0, but found {seconds}.");
            seconds = 1;
        }
        // 2D clips leave out the depth factor. It must not become 0.
        foreach (var keys in scale.Values)
            foreach (ref var key in keys.AsSpan())
                if (key.W == 0) key.W = 1;
        Curves = [.. Checked(turn, AnimationChannel.Turn, sourceLocation.Property(nameof(turn))), .. Checked(shift, AnimationChannel.Shift, sourceLocation.Property(nameof(shift))), .. Checked(scale, AnimationChannel.Scale, sourceLocation.Property(nameof(scale)))];
        events = [.. events.Where((mark, index) => Check(IsShare(mark.at), sourceLocation.Property(nameof(events)).Item(index), "a time from 0 to 1")).OrderBy(mark => mark.at)];
    }

    /// <summary>Returns a key by index. Beyond the ends a loop repeats its keys, and any other clip its first or last key.</summary>
    Vector4 Key(Vector4[] keys, int index)
    {
        var laps = (int)MathF.Floor((float)index / keys.Length);
        var inside = loops ? index - laps * keys.Length : Math.Clamp(index, 0, keys.Length - 1);
        return keys[inside] + Vector4.UnitX * (loops ? laps : 2 * (index - inside));
    }

    /// <summary>
    /// Returns the slope of the curve at a key. Beside a jump the speed stays the same, so that a wheel with keys at 0
    /// and 360 degrees turns evenly.
    /// </summary>
    static Vector3 Slope(Vector4 before, Vector4 at, Vector4 after)
    {
        var coming = (Numbers(at) - Numbers(before)) / (at.X - before.X);
        var going = (Numbers(after) - Numbers(at)) / (after.X - at.X);
        return at.X <= before.X ? going
            : after.X <= at.X ? coming
            : new(Mean(coming.X, going.X), Mean(coming.Y, going.Y), Mean(coming.Z, going.Z));
    }

    static float Mean(float coming, float going) => coming * going > 0 ? 2 * coming * going / (coming + going) : 0;
    static Vector3 Numbers(Vector4 key) => new(key.Y, key.Z, key.W);

    static IEnumerable<(string, AnimationChannel, Vector4[])> Checked(Dictionary<string, Vector4[]> curves, AnimationChannel animationChannel, SourceLocation sourceLocation) =>
        from curve in curves
        where Check(AreSound(curve.Value), sourceLocation.Property(curve.Key), "keys of finite numbers whose times rise from 0 to 1")
        select (curve.Key, animationChannel, curve.Value);

    static bool AreSound(Vector4[] keys) =>
        keys.Length > 0 && keys.All(key => IsShare(key.X) && float.IsFinite(key.Length())) && keys.Zip(keys.Skip(1)).All(pair => pair.First.X <= pair.Second.X);

    static bool IsShare(float time) => time is >= 0 and <= 1;

    static bool Check(bool isSound, SourceLocation sourceLocation, string expected)
    {
        if (!isSound) Log.Error($"{sourceLocation}: expected {expected}.");
        return isSound;
    }
}

/// <summary>What a curve changes in a bone: rotation, offset or scale.</summary>
enum AnimationChannel { Turn, Shift, Scale }

/// <summary>An event at a certain time of a clip, such as a foot touching the ground.</summary>
public sealed class AnimationEvent
{
    /// <summary>Time within the clip, 0 to 1.</summary>
    public float at;

    /// <summary>Passed to <see cref="IAnimationEventListener.OnAnimationEvent"/>.</summary>
    public string name = "", text = "";
}

/// <summary>Component that is notified of the events of animation clips. Must be on the same object as the <see cref="Animator"/>.</summary>
public interface IAnimationEventListener
{
    void OnAnimationEvent(string name, string text);
}
