using Vrex;

namespace ZuTools;

public partial class ZuAnimation
{
    /// <summary>A step that takes no time still comes after the one before it.</summary>
    const double ShortestTime = 0.001;

    ZuTimeline? timeline;

    /// <summary>From the start to the end, but not if it ended at once.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Whether there was anything to show the last time.</summary>
    internal bool HasShown { get; private set; }

    /// <summary>Begins, or begins anew, and tells the view when it ends.</summary>
    /// <param name="index">The view's place among its like.</param>
    public void Play(int index)
    {
        HasShown = enabled && Start(index);
        if (!enabled) ZuDebug.Warning(DebugType.Animation, view!, "{0} set is disabled", evnt);
        if (HasShown) IsPlaying = true;
        else CallBack();
    }

    /// <summary>Stops where it is; the view is not told.</summary>
    public void Stop()
    {
        if (timeline != null) Motions.End(timeline);
        IsPlaying = false;
    }

    /// <summary>Goes to its end at once.</summary>
    public void Complete()
    {
        if (timeline is not { HasEnded: false } playing) return;
        playing.Complete();
        // The view may have begun it anew.
        if (playing.IsOver) Motions.End(playing);
    }

    /// <summary>Stops and loses its rows.</summary>
    public void Clear()
    {
        Stop();
        items.Clear();
        enabled = true;
    }

    void CallBack()
    {
        IsPlaying = false;
        view?.AnimationCallBack(evnt);
    }

    bool Start(int index)
    {
        if (timeline is not { HasEnded: false }) timeline = new() { Target = view, Completed = CallBack };
        timeline.Clear(delay);
        for (var i = 0; i < items.Count; i++)
            if (TargetOf(items[i]) is { } target) Add(items[i], timeline.TrackOf(target, items[i].type, delay), index);
            else ZuDebug.Error(DebugType.Animation, "Animation item error at {0}; {1}; Line №{2}", view!.FullName, evnt, i);
        if (timeline.Start()) return true;
        Stop();
        return false;
    }

    ZuTweenable? TargetOf(Item row) => view!.TargetOf(row.target) is { } target && target.Has(row.type) ? target : null;

    static void Add(Item row, ZuTrack track, int index)
    {
        var start = track.End;
        var loops = Math.Max(1, row.loops);
        var time = row.time + ZuToolBox.GetRandomF(row.rndTime);
        var value = row.NextValue(start);
        track.Wait(row.delay + row.indexBasedDelay * index);
        for (var leg = 0; leg < loops; leg++)
            if (leg % 2 == 0) track.Add(value, Math.Max(time, ShortestTime) / loops, row.ease, row.relative);
            else track.Add(start, Math.Max(time, ShortestTime) / loops, row.ease, relative: false);
    }
}
