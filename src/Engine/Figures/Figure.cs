using System.Numerics;

namespace Engine;

/// <summary>
/// Turns, shifts and scales the objects below it as its clips say, be they meshes, sprites or widgets. The game sets
/// numbers, by which rules choose the clips; or it plays them itself. Switched off with its object, it starts over.
/// </summary>
public sealed class Figure : Component
{
    /// <summary>The name by which a clip moves the figure's own object.</summary>
    const string Itself = ".";

    /// <summary>Hinges go from rest to their full swing in so many seconds.</summary>
    const float SwingSeconds = 0.2f;

    static readonly StepList figures = new(1 << 8, static figure => ((Figure)figure).Pose(Clock.Delta));

    readonly Dictionary<string, Joint> named = [];
    readonly Dictionary<Transform, Joint> joints = [];
    readonly Dictionary<string, float> values = [];
    readonly HashSet<string> struck = [], used = [];
    readonly Queue<ClipEvent> happened = [];
    readonly List<Playback> tracks = [];
    bool isBound, wasPosed;
    float phase, swing;

    /// <summary>Others can take their place in play: the numbers stay, and a clip of the same name goes on where this one is.</summary>
    public Moves Moves
    {
        get;
        set
        {
            field = value ?? new();
            isBound = false;
        }
    } = new();

    public Dictionary<LimbKind, Limb> Limbs { get; set; } = [];

    /// <summary>Meshes whose hinges swing as the clip on the first track says: a figure of one piece, and its hat.</summary>
    public List<MeshView> Hinged { get; set; } = [];

    /// <summary>The name of the clip on that track; empty if there is none.</summary>
    public string Playing(int track = 0) => Track(track).Name;

    public float ValueOf(string name) => values.TryGetValue(name, out var value) ? value : Moves.values.GetValueOrDefault(name);
    public void Set(string name, float value) => values[name] = value;
    public void Set(string name, bool value) => values[name] = value ? 1 : 0;

    /// <summary>Holds until a rule has used it. That rule begins its clip anew, even if it is playing.</summary>
    public void Strike(string name) => struck.Add(name);

    /// <summary>From its beginning. The track's rules, if it has any, can lead away from it at once.</summary>
    public void Play(string clip, float fade = 0, int track = 0)
    {
        if (Moves.Knows(clip)) Play(Track(track), clip, fade);
    }

    /// <summary>Brings a hand or foot to a place in the world, and turns it if so wished, until it is told to let go.</summary>
    public void Reach(LimbKind limb, Vector3 place, Quaternion? rotation = null, float weight = 1)
    {
        if (float.IsFinite(place.Length() + weight + (rotation?.Length() ?? 0))) Limbs.GetValueOrDefault(limb)?.Aim(Transform, place, rotation, weight);
        else Log.Error($"{this}: the goal of {limb} is not finite.");
    }

    public void LetGo(LimbKind limb) => Limbs.GetValueOrDefault(limb)?.LetGo();

    internal static void PoseAll() => figures.Run();

    /// <summary>Each begins with a foot of its own, or a crowd would march in step.</summary>
    protected override void OnCreated() => phase = (float)(Order % float.Tau);

    protected override void OnEnabled() => figures.Include(this);

    protected override void OnDisabled()
    {
        if (Object.ActiveInScene) return;
        tracks.Clear();
        struck.Clear();
        happened.Clear();
        isBound = wasPosed = false;
    }

    void Pose(float seconds)
    {
        Bind();
        for (var i = 0; i < Moves.tracks.Length; i++) Follow(Moves.tracks[i].rules, tracks[i]);
        foreach (var name in used) struck.Remove(name);
        used.Clear();
        foreach (var track in tracks) Advance(track, seconds);
        foreach (var joint in joints.Values) joint.Pose(seconds);
        if (Hinged.Count > 0) SwingHinges(Track(0).Clip, seconds);
        var grasping = wasPosed ? seconds : float.PositiveInfinity;
        wasPosed = true;
        TellEvents();
        AskForGoals();
        foreach (var limb in Limbs.Values) limb.Pose(Transform, grasping);
    }

    /// <summary>The step goes on from one clip into the next.</summary>
    void SwingHinges(MoveClip? clip, float seconds)
    {
        phase = (phase + float.Tau * seconds / (clip?.seconds ?? 1)) % float.Tau;
        swing += Math.Clamp((clip?.swing ?? 0) - swing, -seconds / SwingSeconds, seconds / SwingSeconds);
        foreach (var view in Hinged) (view.Phase, view.Swing) = (phase, swing);
    }

    void Follow(MoveRule[] rules, Playback track)
    {
        foreach (var rule in rules)
        {
            if (!rule.LeadsFrom(track.Name) || !Holds(rule, track)) continue;
            if (UseStrikes(rule) || rule.to != track.Name) Play(track, rule.to, rule.fade);
            return;
        }
    }

    bool Holds(MoveRule rule, Playback track)
    {
        foreach (var condition in rule.Conditions)
        {
            var isSet = struck.Contains(condition.Name) || (condition.Name == MoveCondition.End && track.Share >= 1);
            if (!condition.Holds(isSet ? 1 : ValueOf(condition.Name))) return false;
        }
        return true;
    }

    /// <summary>They are taken away only after the last track: one strike may move legs and arms.</summary>
    bool UseStrikes(MoveRule rule)
    {
        var any = false;
        foreach (var condition in rule.Conditions)
            if (struck.Contains(condition.Name))
            {
                used.Add(condition.Name);
                any = true;
            }
        return any;
    }

    void Play(Playback track, string clip, float fade)
    {
        Fade(track.Clip, fade);
        track.Name = clip;
        track.Clip = Moves.clips.GetValueOrDefault(clip);
        track.Share = 0;
        Fade(track.Clip, fade);
    }

    /// <summary>A figure that nobody has seen yet has no pose to glide from.</summary>
    void Fade(MoveClip? clip, float seconds)
    {
        if (clip == null || !wasPosed) return;
        foreach (var curve in clip.Curves) named.GetValueOrDefault(curve.Joint)?.Fade(seconds);
    }

    void Advance(Playback track, float seconds)
    {
        if (track.Clip is not { } clip) return;
        var before = clip.loops ? track.Share % 1 : track.Share;
        var after = track.Share = before + seconds / clip.seconds;
        foreach (var (joint, channel, keys) in clip.Curves) named.GetValueOrDefault(joint)?.Set(channel, clip.Sample(keys, after));
        for (var lap = 0; lap <= (clip.loops ? after : 0); lap++)
            foreach (var mark in clip.events)
            {
                var at = lap + (clip.loops ? mark.at % 1 : mark.at);
                if (before <= at && at < after) happened.Enqueue(mark);
            }
    }

    /// <summary>Only when the pose stands: a listener may play another clip, or take the figure away.</summary>
    void TellEvents()
    {
        while (happened.TryDequeue(out var mark))
            for (var i = 0; i < Object.Components.Count; i++)
                if (Object.Components[i] is IClipListener listener and Component { IsOn: true })
                    try { listener.OnClipEvent(mark.name, mark.text); }
                    catch (Exception error) { Log.Error(error, listener); }
    }

    void AskForGoals()
    {
        for (var i = 0; i < Object.Components.Count; i++)
            if (Object.Components[i] is ILimbGoals goals and Component { IsOn: true }) goals.OnLimbGoals(this);
    }

    Playback Track(int index)
    {
        Bind();
        while (tracks.Count <= index) tracks.Add(new());
        return tracks[index];
    }

    /// <summary>As late as can be, so that whoever makes the figure can still hang things below it.</summary>
    void Bind()
    {
        if (isBound) return;
        isBound = true;
        foreach (var joint in joints.Values) joint.Rest();
        joints.Clear();
        named.Clear();
        foreach (var (name, clip) in Moves.clips) BindJoints(name, clip);
        foreach (var (kind, limb) in Limbs) BindJoints(kind, limb);
        for (var i = 0; i < Math.Max(tracks.Count, Moves.tracks.Length); i++) BindClip(Track(i), Moves.tracks.ElementAtOrDefault(i)?.start ?? "");
    }

    void BindJoints(string name, MoveClip clip)
    {
        foreach (var (joint, channel, _) in clip.Curves)
            if ((joint == Itself ? Object : Object.FindByName(joint)) is { } found) named[joint] = Claim(found.Transform, channel);
            else Moves.Miss(joint, name, Object);
    }

    /// <summary>A limb's joints start from the pose in each frame, whether a clip names them or not.</summary>
    void BindJoints(LimbKind kind, Limb limb)
    {
        if (limb.end is { Parent: { Parent: { } upper } lower } end)
            foreach (var joint in (ReadOnlySpan<Transform>)[upper, lower, end]) Claim(joint, Channel.Turn);
        else Log.Error($"{this}: the \"end\" of {kind} needs two joints above it.");
    }

    void BindClip(Playback track, string start)
    {
        if (!Moves.clips.TryGetValue(track.Name, out track.Clip)) Play(track, start, fade: 0);
    }

    Joint Claim(Transform transform, Channel channel)
    {
        if (!joints.TryGetValue(transform, out var joint)) joints[transform] = joint = new(transform);
        joint.Claim(channel);
        return joint;
    }

    sealed class Playback
    {
        internal string Name = "";
        internal MoveClip? Clip;

        /// <summary>Of the clip's time. It is 1 or more at the end, and in the frame in which a loop goes round.</summary>
        internal float Share;
    }
}
