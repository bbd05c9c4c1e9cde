using ZuTools;

namespace Vrex.UI.FACULTY;

/// <summary>Base of the faculty's UI items. An item has a view, gets its size from its parameters, and can repeat an action over time.</summary>
public abstract class ItemFaculty : UIBase, IUIItemView, IUIItemRect
{
    /// <summary>Decoration that gets the item's size.</summary>
    public Transform? frame;

    bool first = true;

    /// <summary>Number of repeated actions that have not ended yet.</summary>
    int repeating;

    public virtual ZuView View => field ??= Object.GetOrAdd<ZuView>();
    public virtual Transform Rect => Transform;
    public abstract UIItemType ItemType { get; }

    /// <summary>Sets index and size of the item. The first call also plays the animation with which the item appears.</summary>
    /// <param name="parameters">Index of the view, and size. Without a size, the item's anchors determine it.</param>
    public virtual void Initialize(params object?[] parameters)
    {
        View.index = parameters.Int();
        Rect.ExtraSize = parameters.Get<Vector2>(0);
        frame?.ExtraSize = Rect.ExtraSize;
        if (!first) return;
        first = false;
        View.PlayAnimation(UIAnimationEvent.Open);
    }

    public virtual void DestroySelf() => Object.Destroy();

    /// <summary>Calls <see cref="RepeatedAction"/> several times. The first call is made at once.</summary>
    /// <param name="count">Number of calls.</param>
    /// <param name="interval">Seconds between two calls; 0 for one call per frame.</param>
    public void RepeatAction(int count, float interval) => RepeatCustomAction(RepeatedAction, count, interval);

    /// <summary>Calls any action several times, like <see cref="RepeatAction"/>.</summary>
    /// <param name="action">Receives the number of earlier calls, the number of all calls, and the interval.</param>
    /// <param name="count">Number of calls.</param>
    /// <param name="interval">Seconds between two calls; 0 for one call per frame.</param>
    public void RepeatCustomAction(Action<int, int, float> action, int count, float interval) => StartRoutine(Repeating(action, count, interval));

    /// <summary>Action that <see cref="RepeatAction"/> repeats. Does nothing unless a subclass overrides it.</summary>
    /// <param name="counter">Number of earlier calls.</param>
    /// <param name="count">Number of all calls.</param>
    /// <param name="interval">Seconds between two calls.</param>
    protected virtual void RepeatedAction(int counter, int count, float interval) { }

    /// <summary>Called when all calls of a repeated action have been made, or when the item is destroyed before that.</summary>
    protected virtual void OnRepeatedActionComplete() { }

    protected override void OnDestroyed()
    {
        for (; repeating > 0; repeating--) OnRepeatedActionComplete();
    }

    IEnumerator<Wait> Repeating(Action<int, int, float> action, int count, float interval)
    {
        repeating++;
        for (var counter = 0; counter < count; counter++)
        {
            action(counter, count, interval);
            yield return interval > 0 ? Wait.Seconds(interval) : Wait.FrameEnd;
        }
        repeating--;
        OnRepeatedActionComplete();
    }
}
