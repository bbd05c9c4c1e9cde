using ZuTools;

namespace Vrex.UI.FACULTY;

/// <summary>The base of the faculty's items: each has a view, takes its size from its parameters, and can spread work over time.</summary>
public abstract class ItemFaculty : UIBase, IUIItemView, IUIItemRect
{
    /// <summary>A decoration that gets the item's size.</summary>
    public Transform? frame;

    bool first = true;
    int repeating;

    public virtual ZuView View => field ??= Object.GetOrAdd<ZuView>();
    public virtual Transform Rect => Transform;
    public abstract UIItemType ItemType { get; }

    /// <param name="parameters">The view's index and the size. Without a size an item is as large as its anchors make it.</param>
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

    /// <param name="interval">Seconds after each call; 0 waits for the end of the frame.</param>
    public void RepeatAction(int count, float interval) => RepeatCustomAction(RepeatedAction, count, interval);

    public void RepeatCustomAction(Action<int, int, float> action, int count, float interval) => StartRoutine(Repeating(action, count, interval));

    protected virtual void RepeatedAction(int counter, int count, float interval) { }

    /// <summary>Also comes for what was cut short by the item's end.</summary>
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
