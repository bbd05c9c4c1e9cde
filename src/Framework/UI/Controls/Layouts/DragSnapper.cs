using Vrex;

namespace Qel.UI;

/// <summary>Scrolls a list of equally sized items smoothly to a chosen item. The player can interrupt this by dragging.</summary>
public class DragSnapper : Component, IBeginDrag, IEndDrag
{
    /// <summary>List to scroll. If null, the scroll view on the same object.</summary>
    public ScrollView? scrollRect;
    public SnapDirection direction;

    public Ease curve = Ease.Linear;

    /// <summary>Scrolling speed in lengths of the whole list per second. Set anew when the number of items changes.</summary>
    public float speed = 8;

    /// <summary>Scrolling speed for a single item. It is divided by the number of items.</summary>
    public float speedInterpolation = 8;

    /// <summary>Number of items that are visible at once.</summary>
    public float elementSize = 3.75f;

    Routine? snapRoutine;

    /// <summary>Scroll position where the list will come to rest, from 0 to 1; null if it is not moving.</summary>
    float? goal;

    /// <summary>Number of items in the list. Setting it also sets <see cref="speed"/>.</summary>
    public int ItemCount { get; set => (field, speed) = (value, speedInterpolation / value); } = 1;

    /// <summary>Distance from one item to the next, as a share of the whole scrolling distance.</summary>
    public float Delta => ItemCount > elementSize ? 1 / (ItemCount - elementSize) : 1;

    float Position
    {
        get => direction == SnapDirection.Vertical ? scrollRect!.NormalizedPosition.Y : scrollRect!.NormalizedPosition.X;
        set => scrollRect!.NormalizedPosition = direction == SnapDirection.Vertical ? new(scrollRect.NormalizedPosition.X, value) : new(value, scrollRect.NormalizedPosition.Y);
    }

    /// <summary>Scrolls to the item with this index.</summary>
    public void SetItem(int item) => Snap(item);

    /// <summary>Scrolls to the item with this index.</summary>
    public void Snap(int position)
    {
        Stop();
        if (scrollRect == null) Log.Error("Scroll Rect can not be null", this);
        else if (ItemCount > 1) snapRoutine = StartRoutine(Glide(PlaceOf(Math.Clamp(position, 0, ItemCount - 1))));
    }

    /// <param name="direction">1 for the next item, -1 for the previous one.</param>
    public void NextItem(int direction) => Snap(GetTargetPosition() + direction);

    /// <summary>Returns the index of the item that is in the middle of the view, or will be after scrolling.</summary>
    public int GetTargetPosition() => (int)MathF.Round((goal ?? Position) / Delta + elementSize / 2 - 0.5f);

    public void OnBeginDrag(PointerEvent pointer) => Stop();
    public void OnEndDrag(PointerEvent pointer) => Stop();

    protected override void OnFirstFrame() => scrollRect ??= Get<ScrollView>();

    IEnumerator<Wait> Glide(float end)
    {
        goal = end;
        var start = Position;
        var duration = Math.Abs(end - start) / speed;
        for (var passed = Clock.Delta; passed < duration; passed += Clock.Delta)
        {
            Position = float.Lerp(start, end, Math.Clamp(EaseCurves.Evaluate(curve, passed / duration), 0, 1));
            yield return Wait.FrameEnd;
        }
        Position = end;
    }

    /// <summary>Returns the scroll position, from 0 to 1, that centres an item. Near the ends of the list, it is the edge instead.</summary>
    float PlaceOf(int item) =>
        item > ItemCount - 3 && ItemCount > 2 ? 1
        : item <= 1 ? 0
        : Math.Clamp(Delta * (item + 0.5f - elementSize / 2), 0, 1);

    void Stop()
    {
        snapRoutine?.Stop();
        goal = null;
    }
}
