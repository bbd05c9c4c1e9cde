using Vrex;

namespace ZuTools;

/// <summary>
/// Plays the tracks of an animation at the same time, until the longest has ended. Cyclic animations reuse their
/// tracks, since thousands of them may run at once.
/// </summary>
sealed class ZuTimeline : TweenInstance
{
    readonly List<ZuTrack> tracks = [];
    double duration;
    bool playing;

    public override double Duration => duration;

    /// <summary>Removes the steps of all tracks.</summary>
    /// <param name="delay">Seconds before the first new step.</param>
    public void Clear(double delay)
    {
        foreach (var track in tracks) track.Clear(delay);
    }

    /// <summary>Returns the track for a property of a target. New steps start where its last step ends.</summary>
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

    /// <summary>Starts in the next frame. Restarts if the timeline is playing already.</summary>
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
