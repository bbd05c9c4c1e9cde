using System.Runtime.CompilerServices;
using Vrex;

namespace ZuTools;

/// <summary>An animation that a view plays on one event. Each of its rows changes one property of one part of the view.</summary>
public class ZuAnimation
{
    /// <summary>Shortest duration of a step in seconds. It keeps steps without a duration in order.</summary>
    const double ShortestTime = 0.001;

    /// <summary>Event on which the view plays the animation.</summary>
    public UIAnimationEvent evnt;

    /// <summary>Whether the animation has an effect. If not, it ends as soon as it is played.</summary>
    public bool enabled = true;

    /// <summary>Whether the animation repeats until it is stopped.</summary>
    public bool cyclic;

    /// <summary>Delay in seconds before the first row.</summary>
    public float delay;

    /// <summary>Rows that change the same property of the same target play one after another. All others play at the same time.</summary>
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

    /// <summary>Duration in seconds of the longest chain of rows. Leaves out random times and delays that depend on the view's index.</summary>
    public float TotalTime => items
        .GroupBy(row => (row.type, row.target), row => Math.Abs(row.delay) + Math.Abs(row.time))
        .Select(times => times.Sum()).DefaultIfEmpty().Max();

    /// <summary>Adds a row, unless it has no target.</summary>
    public ZuAnimation Add(Item row)
    {
        if (row.target != null) items.Add(row);
        return this;
    }

    /// <summary>Removes a row. Returns the remaining ones.</summary>
    public List<Item> Remove(Item row)
    {
        items.Remove(row);
        return items;
    }

    /// <summary>Sets the duration of every row, in seconds.</summary>
    public void SetTime(float time) => items.ForEach(row => row.time = time);

    /// <summary>Sets the delay before every row, in seconds.</summary>
    public void SetDelay(float delay) => items.ForEach(row => row.delay = delay);

    /// <summary>Sets the extra delay of every row for each step of the view's index, in seconds.</summary>
    public void SetIBDDelay(float delay) => items.ForEach(row => row.indexBasedDelay = delay);
    public void SetEase(Ease ease) => items.ForEach(row => row.ease = ease);
    public void SetLoops(int loops) => items.ForEach(row => row.loops = loops);

    /// <summary>Sets the delay in seconds before the first row.</summary>
    public void SetGlobalDelay(float delay) => this.delay = delay;

    /// <summary>Sets the end value of the first row of this type. Takes effect the next time the animation is played.</summary>
    public void SetValueForFirst(Type type, Vector4 value) => items.Find(row => row.type == type)?.newValue = value;

    /// <summary>Sets the end value of the row at this index. Takes effect the next time the animation is played.</summary>
    public void SetValueForItem(int index, Vector4 value) => items[index].newValue = value;

    /// <summary>Copies the settings of another animation and shares its list of rows.</summary>
    public void Set(ZuAnimation fromSet)
    {
        cyclic = fromSet.cyclic;
        view = fromSet.view;
        items = fromSet.items;
        enabled = fromSet.enabled;
        delay = fromSet.delay;
    }

    /// <summary>Returns a copy for another view. Rows whose target is missing there apply to that view as a whole.</summary>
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

    /// <summary>The property that a row changes.</summary>
    public enum Type { Alpha = 0, Scale = 1, Move = 2, Spin = 3, Color = 4, Size = 5 }

    /// <summary>A row of an animation: brings one property of one target to a value.</summary>
    public class Item
    {
        public Type type;

        /// <summary>Name of the widget to change, or "Entire" for the whole view.</summary>
        public string? target;

        /// <summary>End value: opacity, scale, position, angles, colour or size. Uses as many of the four numbers as the property needs.</summary>
        public Vector4 newValue;
        public Ease ease = Ease.Linear;

        /// <summary>Duration of all loops together, in seconds.</summary>
        public float time;

        /// <summary>Pause in seconds before the row starts.</summary>
        public float delay;

        /// <summary>Number of times the value moves. Every second loop leads back to the start.</summary>
        public int loops = 1;

        /// <summary>Whether the end value is added to the value at the start.</summary>
        public bool relative;

        /// <summary>Whether the end value is drawn at random between the start value and <see cref="newValue"/>.</summary>
        public bool random;

        /// <summary>Whether a random end value changes its sign half of the time.</summary>
        public bool rNegative;

        /// <summary>Longest random time in seconds that is added to the duration.</summary>
        public float rndTime;

        /// <summary>Extra delay in seconds for each step of the view's index, so that the views of a list start one after another.</summary>
        public float indexBasedDelay;

        /// <summary>Whether a movement also changes the depth, and a random colour also the opacity.</summary>
        public bool useDepth;

        /// <summary>Value at the start of the row when it was last played.</summary>
        public Vector4 StartValue { get; internal set; }

        /// <summary>End value of the row when it was last played.</summary>
        public Vector4 ResValue { get; internal set; }

        public static Vector4 ParseV4(float value) => new(value, 0, 0, 0);
        public static Vector4 ParseV4(Vector3 value) => new(value, 0);
        public static Vector4 ParseV4(Color color) => new(color.R, color.G, color.B, color.A);
        public static Color ParseColor(Vector4 value) => new(value.X, value.Y, value.Z, value.W);
        public static Vector3 ParseVector(Vector4 value) => value.AsVector3();

        /// <summary>Reads angles in degrees from the first three components.</summary>
        public static Vector3 ParseSpin(Vector4 value) => value.AsVector3();

        /// <summary>Reads a scale from the first two components. The depth is always 1.</summary>
        public static Vector3 ParseScale(Vector4 value) => new(value.X, value.Y, 1);
        public static Vector2 ParseSize(Vector4 value) => value.AsVector2();

        /// <summary>Returns a copy of the row for another target. The copy doesn't change the depth, which belongs to the original's position.</summary>
        public Item Clone(string? newTarget)
        {
            var copy = (Item)MemberwiseClone();
            if (!string.IsNullOrEmpty(newTarget)) copy.target = newTarget;
            copy.useDepth = false;
            copy.ResValue = default;
            return copy;
        }

        /// <summary>Makes the row apply to the whole view if it has no target or names the view itself.</summary>
        public void CheckErrors(ZuView view)
        {
            if (string.IsNullOrEmpty(target) || target == view.Name) target = ZuToolBox.WholeViewAnimationTarget;
        }

        public override string ToString() => $"TYPE={type} TARGET={target} V={newValue} T={time} D={delay} L={loops}";

        /// <summary>
        /// Returns the end value for a row that starts from this value. If <see cref="relative"/> is set, the result is
        /// to be added to the start.
        /// </summary>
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

    public bool IsPlaying { get; private set; }

    /// <summary>Whether the animation had anything to show when it was last played.</summary>
    internal bool HasShown { get; private set; }

    /// <summary>Plays the animation from the start. The view is notified when it ends.</summary>
    /// <param name="index">Position of the view among its siblings, used for index-based delays.</param>
    public void Play(int index)
    {
        HasShown = enabled && Start(index);
        if (!enabled) ZuDebug.Warning(DebugType.Animation, view!, "{0} set is disabled", evnt);
        if (HasShown) IsPlaying = true;
        else CallBack();
    }

    /// <summary>Stops the animation and leaves all values as they are. The view is not notified.</summary>
    public void Stop()
    {
        if (timeline != null) TweenRunner.Stop(timeline);
        IsPlaying = false;
    }

    /// <summary>Jumps to the end of the animation.</summary>
    public void Complete()
    {
        if (timeline is not { IsStopped: false } playing) return;
        playing.Complete();
        // The view may have restarted the animation when it was notified of the end.
        if (playing.IsComplete) TweenRunner.Stop(playing);
    }

    /// <summary>Stops the animation and removes all rows.</summary>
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

    /// <summary>Returns the part of the view that a row changes; null if the part is missing or doesn't have the property.</summary>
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
