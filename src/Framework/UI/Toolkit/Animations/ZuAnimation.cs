using System.Runtime.CompilerServices;
using Vrex;

namespace ZuTools;

/// <summary>What a view shows on one occasion: rows that each change one property of one of its parts.</summary>
public partial class ZuAnimation
{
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
    public void Set(ZuAnimation fromSet) =>
        (cyclic, view, items, enabled, delay) = (fromSet.cyclic, fromSet.view, fromSet.items, fromSet.enabled, fromSet.delay);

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
}
