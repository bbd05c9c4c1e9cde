using Vrex;

namespace ZuTools;

/// <summary>
/// Plays the tracks of a set side by side, until the longest has ended. A set that repeats itself goes on with the same
/// ones, since thousands of them may do so at once.
/// </summary>
sealed class ZuTimeline : TweenInstance
{
    readonly List<ZuTrack> tracks = [];
    double duration;
    bool playing;

    public override double Duration => duration;

    public void Clear(double delay)
    {
        foreach (var track in tracks) track.Clear(delay);
    }

    /// <summary>The track for this property of this target, which leads on from where its last step ends.</summary>
    public ZuTrack TrackOf(ZuTweenable target, ZuAnimation.Type type, double delay)
    {
        var track = Find(target, type);
        if (track == null)
        {
            track = new(target, type);
            tracks.Add(track);
            track.Clear(delay);
        }
        if (track.IsEmpty) track.StartFromTarget();
        return track;
    }

    /// <summary>Begins with the next frame, and anew if it is playing.</summary>
    /// <returns>Whether there is anything to play.</returns>
    public bool Start()
    {
        duration = 0;
        foreach (var track in tracks)
            if (!track.IsEmpty) duration = Math.Max(duration, track.Duration);
        if (duration == 0) return false;
        Reset();
        if (playing) WaitForNextFrame();
        else TweenRunner.Play(this);
        return playing = true;
    }

    protected override void Show(double position, double round)
    {
        foreach (var track in tracks) track.GoTo(position);
    }

    ZuTrack? Find(ZuTweenable target, ZuAnimation.Type type)
    {
        foreach (var track in tracks)
            if (track.IsFor(target, type)) return track;
        return null;
    }
}
