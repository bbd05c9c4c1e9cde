using System.Numerics;

namespace Engine;

/// <summary>
/// One movement, as keys by the name of a joint. A key is a share of the clip's time and three numbers, which count
/// from the pose in the template: degrees, a way, or factors. Two keys at the same time make a jump.
/// </summary>
public sealed class AnimationClip
{
    public float seconds = 1;

    /// <summary>Leads from its last keys back to its first, again and again. Otherwise it stays at its end.</summary>
    public bool loops;

    public Dictionary<string, Vector4[]> turn = [], shift = [], scale = [];

    /// <summary>How far the hinges of the figure's meshes swing, from 0 to 1. They take two steps in the clip's time.</summary>
    public float swing;

    public AnimationEvent[] events = [];

    internal (string Joint, AnimationChannel Channel, Vector4[] Keys)[] Curves { get; private set; } = [];

    /// <summary>A curve that flows through the keys without ever swinging past one, and comes to rest where it turns round.</summary>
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

    internal void Prepare(SourceLocation sourceLocation)
    {
        if (seconds is not (> 0 and < float.PositiveInfinity))
        {
            Log.Error($"{sourceLocation.In("seconds")}: expected a time above 0, but found {seconds}.");
            seconds = 1;
        }
        // A flat thing leaves its depth out, and must not lose it for that.
        foreach (var keys in scale.Values)
            foreach (ref var key in keys.AsSpan())
                if (key.W == 0) key.W = 1;
        Curves = [.. Checked(turn, AnimationChannel.Turn, sourceLocation.In("turn")), .. Checked(shift, AnimationChannel.Shift, sourceLocation.In("shift")), .. Checked(scale, AnimationChannel.Scale, sourceLocation.In("scale"))];
        events = [.. events.Where((mark, index) => Check(IsShare(mark.at), sourceLocation.In("events").At(index), "a time from 0 to 1")).OrderBy(mark => mark.at)];
    }

    /// <summary>Beyond its ends a loop goes round, and any other clip stands still.</summary>
    Vector4 Key(Vector4[] keys, int index)
    {
        var laps = (int)MathF.Floor((float)index / keys.Length);
        var inside = loops ? index - laps * keys.Length : Math.Clamp(index, 0, keys.Length - 1);
        return keys[inside] + Vector4.UnitX * (loops ? laps : 2 * (index - inside));
    }

    /// <summary>Beside a jump the curve keeps its pace, so that a wheel from 0 to 360 degrees turns evenly.</summary>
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
        where Check(AreSound(curve.Value), sourceLocation.In(curve.Key), "keys of finite numbers whose times rise from 0 to 1")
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

/// <summary>What of a joint a curve moves.</summary>
enum AnimationChannel { Turn, Shift, Scale }

/// <summary>Something that happens at a share of a clip's time, as a foot that meets the ground.</summary>
public sealed class AnimationEvent
{
    public float at;
    public string name = "", text = "";
}

/// <summary>Wants to know of the events in the clips of the figure on its object.</summary>
public interface IAnimationEventListener
{
    void OnAnimationEvent(string name, string text);
}
