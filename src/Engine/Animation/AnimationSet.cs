namespace Engine;

/// <summary>All that a kind of figure can do: its clips, and the rules by which one follows another.</summary>
public sealed class AnimationSet
{
    readonly HashSet<string> missedJoints = [];
    SourceLocation sourceLocation = new(nameof(AnimationSet));

    /// <summary>What the numbers are until the game sets them; those that don't stand here are 0.</summary>
    public Dictionary<string, float> values = [];

    public Dictionary<string, AnimationClip> clips = [];

    /// <summary>Each plays one clip at a time. A later track wins what its clip moves.</summary>
    public AnimationTrack[] tracks = [];

    static AnimationSet() => Resources.Register([".json"], Read);

    /// <summary>Said once, however many figures lack it.</summary>
    internal void ReportMissingBone(string joint, string clip, SceneObject figure)
    {
        if (missedJoints.Add(joint)) Log.Error($"{sourceLocation.In("clips").In(clip)}: \"{figure.Name}\" has no joint \"{joint}\".");
    }

    /// <summary>No name is no clip, which leaves the joints to the tracks before.</summary>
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
        foreach (var (name, clip) in animationSet.clips) clip.Prepare(sourceLocation.In("clips").In(name));
        for (var i = 0; i < animationSet.tracks.Length; i++) animationSet.tracks[i].Prepare(animationSet, sourceLocation.In("tracks").At(i));
        return animationSet;
    }
}

/// <summary>Plays one clip at a time. In each frame the first of its rules that holds says which.</summary>
public sealed class AnimationTrack
{
    public string start = "";
    public AnimationTransition[] rules = [];

    /// <summary>A rule with a mistake is left out: with half of its conditions it would do harm.</summary>
    internal void Prepare(AnimationSet animationSet, SourceLocation sourceLocation)
    {
        if (!animationSet.CheckClip(start, sourceLocation.In("start"))) start = "";
        rules = [.. rules.Where((rule, index) => rule.Prepare(animationSet, sourceLocation.In("rules").At(index)))];
    }
}
