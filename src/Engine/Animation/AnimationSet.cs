namespace Engine;

/// <summary>All animations of a kind of character or object: its clips, and the state machine of transitions between them.</summary>
public sealed class AnimationSet
{
    readonly HashSet<string> missingBones = [];
    SourceLocation sourceLocation = new(nameof(AnimationSet));

    /// <summary>Initial values of the animator's numbers, by name. Transitions compare these numbers to choose clips. Numbers not listed here start at 0.</summary>
    public Dictionary<string, float> values = [];

    public Dictionary<string, AnimationClip> clips = [];

    /// <summary>Tracks that play at the same time, one clip each. If two clips move the same bone, the later track wins.</summary>
    public AnimationTrack[] tracks = [];

    static AnimationSet() => Resources.Register([".json"], Read);

    /// <summary>Logs that an animated object has no bone of this name. Each name is logged only once, however many objects lack the bone.</summary>
    internal void ReportMissingBone(string bone, string clip, SceneObject figure)
    {
        if (missingBones.Add(bone)) Log.Error($"{sourceLocation.Property(nameof(clips)).Property(clip)}: \"{figure.Name}\" has no bone \"{bone}\".");
    }

    /// <summary>Whether a clip exists. If not, logs an error. An empty name is valid: it plays nothing and leaves the bones to earlier tracks.</summary>
    internal bool CheckClip(string clip, SourceLocation? asker = null)
    {
        if (clip == "" || clips.ContainsKey(clip)) return true;
        Log.Error($"{asker ?? sourceLocation}: there is no clip \"{clip}\".");
        return false;
    }

    static AnimationSet Read(ContentFile file)
    {
        var animationSet = ContentData.ReadRecord<AnimationSet>(file);
        var sourceLocation = animationSet.sourceLocation = new(file.ToString());
        foreach (var (name, clip) in animationSet.clips) clip.Prepare(sourceLocation.Property(nameof(clips)).Property(name));
        for (var i = 0; i < animationSet.tracks.Length; i++) animationSet.tracks[i].Prepare(animationSet, sourceLocation.Property(nameof(tracks)).Item(i));
        return animationSet;
    }
}

/// <summary>Plays one clip at a time. In each frame, the first transition whose conditions are met chooses the clip.</summary>
public sealed class AnimationTrack
{
    /// <summary>Name of the clip that plays first, or empty for none.</summary>
    public string start = "";

    /// <summary>Transitions between clips. In each frame, the first whose conditions are met is used.</summary>
    public AnimationTransition[] transitions = [];

    /// <summary>Checks the transitions and leaves out invalid ones. With only some of its conditions, a transition would do harm.</summary>
    internal void Prepare(AnimationSet animationSet, SourceLocation sourceLocation)
    {
        if (!animationSet.CheckClip(start, sourceLocation.Property(nameof(start)))) start = "";
        transitions = [.. transitions.Where((rule, index) => rule.Prepare(animationSet, sourceLocation.Property(nameof(transitions)).Item(index)))];
    }
}
