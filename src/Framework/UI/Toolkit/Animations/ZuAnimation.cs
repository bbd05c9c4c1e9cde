using System.Runtime.CompilerServices;
using Vrex;

namespace ZuTools;

/// <summary>What a view shows on one occasion: rows that each change one property of one of its parts.</summary>
public class ZuAnimation
{
    /// <summary>A step that takes no time still comes after the one before it.</summary>
    const double ShortestTime = 0.001;

    public UIAnimationEvent evnt;

    /// <summary>One that is switched off ends as soon as it is played.</summary>
    public bool enabled = true;

    /// <summary>Begins anew each time it ends.</summary>
    public bool cyclic;

    /// <summary>Seconds before everything else.</summary>
    public float delay;

    /// <summary>Rows for the same property of the same target follow one another, all others go side by side.</summary>
    public List<Item> items = [];

    internal ZuView? view;
    ZuTimeline? timeline;

    public ZuAnimation() { }

    public ZuAnimation(ZuView view, UIAnimationEvent evnt)
    {
        this.view = view;
        this.evnt = evnt;
    }

    public int Count => items.Count;

    [IndexerName("Row")]
    public Item this[int index] { get => items[index]; set => items[index] = value; }

    /// <summary>Of the target that takes longest. Delays and times that depend on chance or on the view don't count.</summary>
    public float TotalTime => items
        .GroupBy(row => (row.type, row.target), row => Math.Abs(row.delay) + Math.Abs(row.time))
        .Select(times => times.Sum()).DefaultIfEmpty().Max();

    /// <summary>A row without a target is left out.</summary>
    public ZuAnimation Add(Item row)
    {
        if (row.target != null) items.Add(row);
        return this;
    }

    public List<Item> Remove(Item row)
    {
        items.Remove(row);
        return items;
    }

    public void SetTime(float time) => items.ForEach(row => row.time = time);
    public void SetDelay(float delay) => items.ForEach(row => row.delay = delay);
    public void SetIBDDelay(float delay) => items.ForEach(row => row.indexBasedDelay = delay);
    public void SetEase(Ease ease) => items.ForEach(row => row.ease = ease);
    public void SetLoops(int loops) => items.ForEach(row => row.loops = loops);
    public void SetGlobalDelay(float delay) => this.delay = delay;

    /// <summary>Sends the first row of this type somewhere else, from the next time on.</summary>
    public void SetValueForFirst(Type type, Vector4 value) => items.Find(row => row.type == type)?.newValue = value;
    public void SetValueForItem(int index, Vector4 value) => items[index].newValue = value;

    /// <summary>Does the same as another set, with the same rows.</summary>
    public void Set(ZuAnimation fromSet)
    {
        cyclic = fromSet.cyclic;
        view = fromSet.view;
        items = fromSet.items;
        enabled = fromSet.enabled;
        delay = fromSet.delay;
    }

    /// <summary>The same for another view. What that one lacks is done to it as a whole.</summary>
    public ZuAnimation Clone(ZuView targetView, ZuAnimation? oldSet = null)
    {
        var copy = new ZuAnimation(targetView, evnt) { cyclic = (oldSet ?? this).cyclic, delay = (oldSet ?? this).delay };
        foreach (var row in items)
        {
            var isThere = ZuToolBox.FindDeepChild(targetView.Transform, row.target ?? "") != null;
            copy.Add(row.Clone(isThere ? row.target : ZuToolBox.WholeViewAnimationTarget));
        }
        return copy;
    }

    /// <summary>What a row changes.</summary>
    public enum Type { Alpha = 0, Scale = 1, Move = 2, Spin = 3, Color = 4, Size = 5 }

    /// <summary>One row of a set: brings one property of one target to a value.</summary>
    public class Item
    {
        public Type type;

        /// <summary>The name of a widget, or "Entire" for the whole view.</summary>
        public string? target;

        /// <summary>Opacity, scale, place, angles, colour or size, in as many numbers as that takes.</summary>
        public Vector4 newValue;
        public Ease ease = Ease.Linear;

        /// <summary>Seconds for all loops together.</summary>
        public float time;
        public float delay;

        /// <summary>How often it goes: there, back, and there again.</summary>
        public int loops = 1;

        /// <summary>Whether the value counts from where the target is.</summary>
        public bool relative;

        /// <summary>Goes each time somewhere else on the way to the value.</summary>
        public bool random;

        /// <summary>Goes to the other side half of the times.</summary>
        public bool rNegative;

        /// <summary>Up to so many seconds more.</summary>
        public float rndTime;

        /// <summary>Seconds that each view waits longer than the one before it.</summary>
        public float indexBasedDelay;

        /// <summary>Whether a move changes the depth too, and a random colour its opacity.</summary>
        public bool useDepth;

        /// <summary>Where the row began the last time it was played: where the target was, or where the row before it ended.</summary>
        public Vector4 StartValue { get; internal set; }

        /// <summary>Where it was to end then.</summary>
        public Vector4 ResValue { get; internal set; }

        public static Vector4 ParseV4(float value) => new(value, 0, 0, 0);
        public static Vector4 ParseV4(Vector3 value) => new(value, 0);
        public static Vector4 ParseV4(Color color) => new(color.R, color.G, color.B, color.A);
        public static Color ParseColor(Vector4 value) => new(value.X, value.Y, value.Z, value.W);
        public static Vector3 ParseVector(Vector4 value) => value.AsVector3();
        public static Vector3 ParseSpin(Vector4 value) => value.AsVector3();
        public static Vector3 ParseScale(Vector4 value) => new(value.X, value.Y, 1);
        public static Vector2 ParseSize(Vector4 value) => value.AsVector2();

        /// <summary>The same for another target. The depth belongs to the place of the original.</summary>
        public Item Clone(string? newTarget)
        {
            var copy = (Item)MemberwiseClone();
            if (!string.IsNullOrEmpty(newTarget)) copy.target = newTarget;
            copy.useDepth = false;
            copy.ResValue = default;
            return copy;
        }

        /// <summary>A row that names nothing, or the view itself, means the whole view.</summary>
        public void CheckErrors(ZuView view)
        {
            if (string.IsNullOrEmpty(target) || target == view.Name) target = ZuToolBox.WholeViewAnimationTarget;
        }

        public override string ToString() => $"TYPE={type} TARGET={target} V={newValue} T={time} D={delay} L={loops}";

        /// <summary>Where it goes this time from that start; with <see cref="relative"/> it counts from there.</summary>
        internal Vector4 NextValue(Vector4 start)
        {
            var value = random ? Draw(relative ? default : start) : newValue;
            if (random && rNegative && ZuToolBox._50x50()) value = -value;
            if (type == Type.Move && !useDepth) value.Z = relative ? 0 : start.Z;
            return value;
        }

        Vector4 Draw(Vector4 from) => type switch
        {
            Type.Alpha => newValue with { X = Between(from.X, newValue.X) },
            Type.Scale or Type.Move => new(Between(from.X, newValue.X, relative && rNegative), Between(from.Y, newValue.Y, relative && rNegative), 0, 0),
            Type.Spin => new(Between(0, newValue.X), Between(0, newValue.Y), Between(0, newValue.Z), 0),
            Type.Color => new(Between(from.X, newValue.X), Between(from.Y, newValue.Y), Between(from.Z, newValue.Z), useDepth ? Between(from.W, newValue.W) : from.W),
            _ => newValue,
        };

        static float Between(float from, float to, bool bothSigns = false) => from + ZuToolBox.GetRandomF(to - from, bothSigns);
    }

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
        if (timeline != null) TweenRunner.Stop(timeline);
        IsPlaying = false;
    }

    /// <summary>Goes to its end at once.</summary>
    public void Complete()
    {
        if (timeline is not { IsStopped: false } playing) return;
        playing.Complete();
        // The view may have begun it anew.
        if (playing.IsComplete) TweenRunner.Stop(playing);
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
        if (timeline is not { IsStopped: false }) timeline = new() { Target = view, Completed = CallBack };
        timeline.Clear(delay);
        for (var i = 0; i < items.Count; i++)
            if (CalcTarget(items[i]) is { } target) Add(items[i], timeline.TrackOf(target, items[i].type, delay), index);
            else ZuDebug.Error(DebugType.Animation, "Animation item error at {0}; {1}; Line №{2}", view!.FullName, evnt, i);
        if (timeline.Start()) return true;
        Stop();
        return false;
    }

    /// <summary>What the row changes; nothing where the view lacks that, or it has no such property.</summary>
    public ZuTweenable? CalcTarget(Item row) => view!.TargetOf(row.target) is { } target && target.Has(row.type) ? target : null;

    static void Add(Item row, ZuTrack track, int index)
    {
        var start = row.StartValue = track.End;
        var loops = Math.Max(1, row.loops);
        var time = row.time + ZuToolBox.GetRandomF(row.rndTime);
        var value = row.NextValue(start);
        track.Wait(row.delay + row.indexBasedDelay * index);
        for (var leg = 0; leg < loops; leg++)
            if (leg % 2 == 0) track.Add(value, Math.Max(time, ShortestTime) / loops, row.ease, row.relative);
            else track.Add(start, Math.Max(time, ShortestTime) / loops, row.ease, relative: false);
        row.ResValue = track.End;
    }
}
