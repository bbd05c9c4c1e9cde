using System.Numerics;

namespace Engine;

/// <summary>
/// Turns, shifts and scales the objects below it as its clips say, be they meshes, sprites or widgets. The game sets
/// numbers, by which rules choose the clips; or it plays them itself. Switched off with its object, it starts over.
/// </summary>
public sealed class Animator : Component
{
    /// <summary>The name by which a clip moves the figure's own object.</summary>
    const string Itself = ".";

    /// <summary>Hinges go from rest to their full swing in so many seconds.</summary>
    const float SwingSeconds = 0.2f;

    static readonly UpdateList figures = new(1 << 8, static figure => ((Animator)figure).Pose(Clock.Delta));

    readonly Dictionary<string, Bone> named = [];
    readonly Dictionary<Transform, Bone> bones = [];
    readonly Dictionary<string, float> values = [];
    readonly HashSet<string> struck = [], used = [];
    readonly Queue<AnimationEvent> happened = [];
    readonly List<Playback> tracks = [];
    bool isBound, wasPosed;
    float phase, swing;

    /// <summary>Others can take their place in play: the numbers stay, and a clip of the same name goes on where this one is.</summary>
    public AnimationSet Animations
    {
        get;
        set
        {
            field = value ?? new();
            isBound = false;
        }
    } = new();

    public Dictionary<LimbKind, InverseKinematics> Limbs { get; set; } = [];

    /// <summary>Meshes whose hinges swing as the clip on the first track says: a figure of one piece, and its hat.</summary>
    public List<MeshView> Hinged { get; set; } = [];

    /// <summary>The name of the clip on that track; empty if there is none.</summary>
    public string CurrentClip(int track = 0) => Track(track).Name;

    public float ValueOf(string name) => values.TryGetValue(name, out var value) ? value : Animations.values.GetValueOrDefault(name);
    public void Set(string name, float value) => values[name] = value;
    public void Set(string name, bool value) => values[name] = value ? 1 : 0;

    /// <summary>Holds until a rule has used it. That rule begins its clip anew, even if it is playing.</summary>
    public void Trigger(string name) => struck.Add(name);

    /// <summary>From its beginning. The track's rules, if it has any, can lead away from it at once.</summary>
    public void Play(string clip, float fade = 0, int track = 0)
    {
        if (Animations.CheckClip(clip)) Play(Track(track), clip, fade);
    }

    /// <summary>Brings a hand or foot to a place in the world, and turns it if so wished, until it is told to let go.</summary>
    public void Reach(LimbKind limb, Vector3 place, Quaternion? rotation = null, float weight = 1)
    {
        if (float.IsFinite(place.Length() + weight + (rotation?.Length() ?? 0))) Limbs.GetValueOrDefault(limb)?.SetGoal(Transform, place, rotation, weight);
        else Log.Error($"{this}: the goal of {limb} is not finite.");
    }

    public void StopReaching(LimbKind limb) => Limbs.GetValueOrDefault(limb)?.ClearGoal();

    internal static void PoseAll() => figures.Run();

    /// <summary>Each begins with a foot of its own, or a crowd would march in step.</summary>
    protected override void OnCreated() => phase = (float)(Order % float.Tau);

    protected override void OnEnabled() => figures.Add(this);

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
        for (var i = 0; i < Animations.tracks.Length; i++) Follow(Animations.tracks[i].rules, tracks[i]);
        foreach (var name in used) struck.Remove(name);
        used.Clear();
        foreach (var track in tracks) Advance(track, seconds);
        foreach (var bone in bones.Values) bone.Pose(seconds);
        if (Hinged.Count > 0) SwingHinges(Track(0).Clip, seconds);
        var grasping = wasPosed ? seconds : float.PositiveInfinity;
        wasPosed = true;
        TellEvents();
        AskForGoals();
        foreach (var inverseKinematics in Limbs.Values) inverseKinematics.Pose(Transform, grasping);
    }

    /// <summary>The step goes on from one clip into the next.</summary>
    void SwingHinges(AnimationClip? clip, float seconds)
    {
        phase = (phase + float.Tau * seconds / (clip?.seconds ?? 1)) % float.Tau;
        swing += Math.Clamp((clip?.swing ?? 0) - swing, -seconds / SwingSeconds, seconds / SwingSeconds);
        foreach (var view in Hinged) (view.Phase, view.Swing) = (phase, swing);
    }

    void Follow(AnimationTransition[] rules, Playback track)
    {
        foreach (var rule in rules)
        {
            if (!rule.LeadsFrom(track.Name) || !Holds(rule, track)) continue;
            if (UseStrikes(rule) || rule.to != track.Name) Play(track, rule.to, rule.fade);
            return;
        }
    }

    bool Holds(AnimationTransition rule, Playback track)
    {
        foreach (var condition in rule.Conditions)
        {
            var isSet = struck.Contains(condition.Name) || (condition.Name == TransitionCondition.End && track.NormalizedTime >= 1);
            if (!condition.Holds(isSet ? 1 : ValueOf(condition.Name))) return false;
        }
        return true;
    }

    /// <summary>They are taken away only after the last track: one strike may move legs and arms.</summary>
    bool UseStrikes(AnimationTransition rule)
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
        track.Clip = Animations.clips.GetValueOrDefault(clip);
        track.NormalizedTime = 0;
        Fade(track.Clip, fade);
    }

    /// <summary>A figure that nobody has seen yet has no pose to glide from.</summary>
    void Fade(AnimationClip? clip, float seconds)
    {
        if (clip == null || !wasPosed) return;
        foreach (var curve in clip.Curves) named.GetValueOrDefault(curve.Joint)?.Fade(seconds);
    }

    void Advance(Playback track, float seconds)
    {
        if (track.Clip is not { } clip) return;
        var before = clip.loops ? track.NormalizedTime % 1 : track.NormalizedTime;
        var after = track.NormalizedTime = before + seconds / clip.seconds;
        foreach (var (joint, animationChannel, keys) in clip.Curves) named.GetValueOrDefault(joint)?.Set(animationChannel, clip.Sample(keys, after));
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
                if (Object.Components[i] is IAnimationEventListener listener and Component { IsOn: true })
                    try { listener.OnAnimationEvent(mark.name, mark.text); }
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
        foreach (var bone in bones.Values) bone.ResetPose();
        bones.Clear();
        named.Clear();
        foreach (var (name, clip) in Animations.clips) BindJoints(name, clip);
        foreach (var (kind, inverseKinematics) in Limbs) BindJoints(kind, inverseKinematics);
        for (var i = 0; i < Math.Max(tracks.Count, Animations.tracks.Length); i++) BindClip(Track(i), Animations.tracks.ElementAtOrDefault(i)?.start ?? "");
    }

    void BindJoints(string name, AnimationClip clip)
    {
        foreach (var (joint, animationChannel, _) in clip.Curves)
            if ((joint == Itself ? Object : Object.FindByName(joint)) is { } found) named[joint] = Claim(found.Transform, animationChannel);
            else Animations.ReportMissingBone(joint, name, Object);
    }

    /// <summary>A limb's joints start from the pose in each frame, whether a clip names them or not.</summary>
    void BindJoints(LimbKind kind, InverseKinematics inverseKinematics)
    {
        if (inverseKinematics.end is { Parent: { Parent: { } upper } lower } end)
            foreach (var joint in (ReadOnlySpan<Transform>)[upper, lower, end]) Claim(joint, AnimationChannel.Turn);
        else Log.Error($"{this}: the \"end\" of {kind} needs two joints above it.");
    }

    void BindClip(Playback track, string start)
    {
        if (!Animations.clips.TryGetValue(track.Name, out track.Clip)) Play(track, start, fade: 0);
    }

    Bone Claim(Transform transform, AnimationChannel animationChannel)
    {
        if (!bones.TryGetValue(transform, out var bone)) bones[transform] = bone = new(transform);
        bone.AddChannel(animationChannel);
        return bone;
    }

    sealed class Playback
    {
        internal string Name = "";
        internal AnimationClip? Clip;

        /// <summary>Of the clip's time. It is 1 or more at the end, and in the frame in which a loop goes round.</summary>
        internal float NormalizedTime;
    }
}
