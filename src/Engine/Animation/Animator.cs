using System.Numerics;

namespace Engine;

/// <summary>
/// Plays animation clips on its object and the objects below: meshes, sprites or widgets. The game sets numbers by
/// which transitions choose clips, or plays clips itself. Deactivating the object resets the animator.
/// </summary>
public sealed class Animator : Component
{
    /// <summary>Bone name that stands for the animator's own object.</summary>
    const string Itself = ".";

    /// <summary>Seconds in which arms and legs reach their full swing.</summary>
    const float SwingSeconds = 0.2f;

    static readonly UpdateList animators = new(1 << 8, static animator => ((Animator)animator).Pose(Clock.Delta));

    readonly Dictionary<string, Bone> named = [];
    readonly Dictionary<Transform, Bone> bones = [];
    readonly Dictionary<string, float> values = [];
    readonly HashSet<string> triggers = [], usedTriggers = [];
    readonly Queue<AnimationEvent> pendingEvents = [];
    readonly List<Playback> tracks = [];
    bool isBound, wasPosed;
    float phase, swing;

    /// <summary>Clips and transitions to play. May be replaced at any time: the numbers stay, and a clip of the same name goes on from the same time.</summary>
    public AnimationSet Animations
    {
        get;
        set
        {
            field = value ?? new();
            isBound = false;
        }
    } = new();

    /// <summary>Arms and legs that can reach for a goal.</summary>
    public Dictionary<LimbKind, InverseKinematics> Limbs { get; set; } = [];

    /// <summary>Meshes whose arms and legs swing with the clip on the first track, such as a character and its hat.</summary>
    public List<MeshView> SwingingMeshes { get; set; } = [];

    /// <summary>Returns the name of the clip that plays on a track, or an empty string if there is none.</summary>
    public string CurrentClip(int track = 0) => Track(track).Name;

    /// <summary>
    /// Returns a number that transitions compare. If the game has not set it, returns the initial value from <see
    /// cref="AnimationSet.values"/>, or 0.
    /// </summary>
    public float ValueOf(string name) => values.TryGetValue(name, out var value) ? value : Animations.values.GetValueOrDefault(name);

    /// <summary>Sets a number that transitions compare.</summary>
    public void Set(string name, float value) => values[name] = value;

    /// <summary>Sets a number that transitions compare: 1 for true, 0 for false.</summary>
    public void Set(string name, bool value) => values[name] = value ? 1 : 0;

    /// <summary>
    /// Sets a trigger for transitions. It stays set until a transition uses it, which then restarts its clip even if
    /// that is already playing.
    /// </summary>
    public void Trigger(string name) => triggers.Add(name);

    /// <summary>Plays a clip from its beginning. Transitions of the track can change to another clip at once.</summary>
    /// <param name="fade">Seconds in which the pose changes over.</param>
    public void Play(string clip, float fade = 0, int track = 0)
    {
        if (Animations.CheckClip(clip)) Play(Track(track), clip, fade);
    }

    /// <summary>Makes a hand or foot reach for a world position, and a rotation if given, until <see cref="StopReaching"/>.</summary>
    /// <param name="weight">How far the limb follows the goal, 0 to 1.</param>
    public void Reach(LimbKind limb, Vector3 place, Quaternion? rotation = null, float weight = 1)
    {
        if (float.IsFinite(place.Length() + weight + (rotation?.Length() ?? 0))) Limbs.GetValueOrDefault(limb)?.SetGoal(Transform, place, rotation, weight);
        else Log.Error($"{this}: the goal of {limb} is not finite.");
    }

    /// <summary>Lets a hand or foot return to the pose of its clips.</summary>
    public void StopReaching(LimbKind limb) => Limbs.GetValueOrDefault(limb)?.ClearGoal();

    internal static void PoseAll() => animators.Run();

    /// <summary>Starts the swing of each character at another point, so that crowds do not walk in step.</summary>
    protected override void OnCreated() => phase = (float)(UpdateOrder % float.Tau);

    protected override void OnEnabled() => animators.Add(this);

    protected override void OnDisabled()
    {
        if (Object.ActiveInScene) return;
        tracks.Clear();
        triggers.Clear();
        pendingEvents.Clear();
        isBound = wasPosed = false;
    }

    /// <summary>Advances the clips and moves all bones.</summary>
    /// <param name="seconds">Time since the last frame.</param>
    void Pose(float seconds)
    {
        Bind();
        for (var i = 0; i < Animations.tracks.Length; i++) Follow(Animations.tracks[i].transitions, tracks[i]);
        foreach (var name in usedTriggers) triggers.Remove(name);
        usedTriggers.Clear();
        foreach (var track in tracks) Advance(track, seconds);
        foreach (var bone in bones.Values) bone.Pose(seconds);
        if (SwingingMeshes.Count > 0) SwingHinges(Track(0).Clip, seconds);
        var grasping = wasPosed ? seconds : float.PositiveInfinity;
        wasPosed = true;
        TellEvents();
        AskForGoals();
        foreach (var inverseKinematics in Limbs.Values) inverseKinematics.Pose(Transform, grasping);
    }

    /// <summary>Swings the arms and legs of <see cref="SwingingMeshes"/>. The phase is kept from one clip to the next.</summary>
    void SwingHinges(AnimationClip? clip, float seconds)
    {
        phase = (phase + float.Tau * seconds / (clip?.seconds ?? 1)) % float.Tau;
        swing += Math.Clamp((clip?.swing ?? 0) - swing, -seconds / SwingSeconds, seconds / SwingSeconds);
        foreach (var view in SwingingMeshes) (view.Phase, view.Swing) = (phase, swing);
    }

    /// <summary>Plays the clip of the first transition whose conditions are met.</summary>
    void Follow(AnimationTransition[] rules, Playback track)
    {
        foreach (var rule in rules)
        {
            if (!rule.LeadsFrom(track.Name) || !Holds(rule, track)) continue;
            if (UseTriggers(rule) || rule.to != track.Name) Play(track, rule.to, rule.fade);
            return;
        }
    }

    bool Holds(AnimationTransition rule, Playback track)
    {
        foreach (var condition in rule.Conditions)
        {
            var isSet = triggers.Contains(condition.Name) || (condition.Name == TransitionCondition.End && track.NormalizedTime >= 1);
            if (!condition.Holds(isSet ? 1 : ValueOf(condition.Name))) return false;
        }
        return true;
    }

    /// <summary>
    /// Marks the triggers of a transition as used, and returns whether there were any. They are removed after the last
    /// track, so that one trigger can start clips on several tracks.
    /// </summary>
    bool UseTriggers(AnimationTransition rule)
    {
        var any = false;
        foreach (var condition in rule.Conditions)
            if (triggers.Contains(condition.Name))
            {
                usedTriggers.Add(condition.Name);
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

    /// <summary>Starts a fade on all bones of a clip. An object that was never posed has nothing to fade from.</summary>
    void Fade(AnimationClip? clip, float seconds)
    {
        if (clip == null || !wasPosed) return;
        foreach (var curve in clip.Curves) named.GetValueOrDefault(curve.Bone)?.Fade(seconds);
    }

    void Advance(Playback track, float seconds)
    {
        if (track.Clip is not { } clip) return;
        var before = clip.loops ? track.NormalizedTime % 1 : track.NormalizedTime;
        var after = track.NormalizedTime = before + seconds / clip.seconds;
        foreach (var (bone, animationChannel, keys) in clip.Curves) named.GetValueOrDefault(bone)?.Set(animationChannel, clip.Sample(keys, after));
        for (var lap = 0; lap <= (clip.loops ? after : 0); lap++)
            foreach (var mark in clip.events)
            {
                var at = lap + (clip.loops ? mark.at % 1 : mark.at);
                if (before <= at && at < after) pendingEvents.Enqueue(mark);
            }
    }

    /// <summary>Tells listeners of events. Called once all bones are posed, since a listener may play another clip or destroy the object.</summary>
    void TellEvents()
    {
        while (pendingEvents.TryDequeue(out var mark))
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

    /// <summary>Finds the objects that the clips move. Done as late as possible, so that the game can still add objects after creating this one.</summary>
    void Bind()
    {
        if (isBound) return;
        isBound = true;
        foreach (var bone in bones.Values) bone.ResetPose();
        bones.Clear();
        named.Clear();
        foreach (var (name, clip) in Animations.clips) BindBones(name, clip);
        foreach (var (kind, inverseKinematics) in Limbs) BindBones(kind, inverseKinematics);
        for (var i = 0; i < Math.Max(tracks.Count, Animations.tracks.Length); i++) BindClip(Track(i), Animations.tracks.ElementAtOrDefault(i)?.start ?? "");
    }

    void BindBones(string name, AnimationClip clip)
    {
        foreach (var (bone, animationChannel, _) in clip.Curves)
            if ((bone == Itself ? Object : Object.FindByName(bone)) is { } found) named[bone] = Claim(found.Transform, animationChannel);
            else Animations.ReportMissingBone(bone, name, Object);
    }

    /// <summary>Adds the three bones of an arm or leg. They start from the clips' pose in each frame, also if no clip moves them.</summary>
    void BindBones(LimbKind kind, InverseKinematics inverseKinematics)
    {
        if (inverseKinematics.end is { Parent: { Parent: { } upper } lower } end)
            foreach (var bone in (ReadOnlySpan<Transform>)[upper, lower, end]) Claim(bone, AnimationChannel.Turn);
        else Log.Error($"{this}: the \"end\" of {kind} needs two bones above it.");
    }

    /// <summary>Plays a track's first clip if its current one does not exist in the new set.</summary>
    void BindClip(Playback track, string start)
    {
        if (!Animations.clips.TryGetValue(track.Name, out track.Clip)) Play(track, start, fade: 0);
    }

    /// <summary>Returns the bone for an object, and marks a channel as animated.</summary>
    Bone Claim(Transform transform, AnimationChannel animationChannel)
    {
        if (!bones.TryGetValue(transform, out var bone)) bones[transform] = bone = new(transform);
        bone.AddChannel(animationChannel);
        return bone;
    }

    /// <summary>The clip that a track plays now.</summary>
    sealed class Playback
    {
        internal string Name = "";
        internal AnimationClip? Clip;

        /// <summary>Time within the clip, from 0 to 1. It is 1 or more at the end, and in the frame in which a loop restarts.</summary>
        internal float NormalizedTime;
    }
}
