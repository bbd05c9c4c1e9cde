namespace Engine;

/// <summary>All that a kind of figure can do: its clips, and the rules by which one follows another.</summary>
public sealed class Moves
{
    readonly HashSet<string> missedJoints = [];
    Place place = new(nameof(Moves));

    /// <summary>What the numbers are until the game sets them; those that don't stand here are 0.</summary>
    public Dictionary<string, float> values = [];

    public Dictionary<string, MoveClip> clips = [];

    /// <summary>Each plays one clip at a time. A later track wins what its clip moves.</summary>
    public MoveTrack[] tracks = [];

    static Moves() => Resources.Register([".json"], Read);

    /// <summary>Said once, however many figures lack it.</summary>
    internal void Miss(string joint, string clip, SceneObject figure)
    {
        if (missedJoints.Add(joint)) Log.Error($"{place.In("clips").In(clip)}: \"{figure.Name}\" has no joint \"{joint}\".");
    }

    /// <summary>No name is no clip, which leaves the joints to the tracks before.</summary>
    internal bool Knows(string clip, Place? asker = null)
    {
        if (clip == "" || clips.ContainsKey(clip)) return true;
        Log.Error($"{asker ?? place}: there is no clip \"{clip}\".");
        return false;
    }

    static Moves Read(ContentFile file)
    {
        var moves = ContentData.ReadRecord<Moves>(file);
        var place = moves.place = new(file.ToString());
        foreach (var (name, clip) in moves.clips) clip.Prepare(place.In("clips").In(name));
        for (var i = 0; i < moves.tracks.Length; i++) moves.tracks[i].Prepare(moves, place.In("tracks").At(i));
        return moves;
    }
}

/// <summary>Plays one clip at a time. In each frame the first of its rules that holds says which.</summary>
public sealed class MoveTrack
{
    public string start = "";
    public MoveRule[] rules = [];

    /// <summary>A rule with a mistake is left out: with half of its conditions it would do harm.</summary>
    internal void Prepare(Moves moves, Place place)
    {
        if (!moves.Knows(start, place.In("start"))) start = "";
        rules = [.. rules.Where((rule, index) => rule.Prepare(moves, place.In("rules").At(index)))];
    }
}
