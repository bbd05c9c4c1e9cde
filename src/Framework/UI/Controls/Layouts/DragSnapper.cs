using Vrex;

namespace Qel.UI;

/// <summary>Glides a list of equal items to the one that is wanted. The player can take hold of it at any time.</summary>
public class DragSnapper : Component, IBeginDrag, IEndDrag
{
    /// <summary>The one beside this component, if nothing is said.</summary>
    public ScrollView? scrollRect;
    public SnapDirection direction;

    public Ease curve = Ease.Linear;

    /// <summary>Lengths of the whole list in a second. It follows the number of items.</summary>
    public float speed = 8;

    /// <summary>The speed for one item; longer lists go slower.</summary>
    public float speedInterpolation = 8;

    /// <summary>How many items are seen at once.</summary>
    public float elementSize = 3.75f;

    Routine? snapRoutine;

    /// <summary>Where the list will come to rest.</summary>
    float? goal;

    public int ItemCount { get; set => (field, speed) = (value, speedInterpolation / value); } = 1;

    /// <summary>From one item to the next, as a part of the whole way.</summary>
    public float Delta => ItemCount > elementSize ? 1 / (ItemCount - elementSize) : 1;

    float Position
    {
        get => direction == SnapDirection.Vertical ? scrollRect!.NormalizedPosition.Y : scrollRect!.NormalizedPosition.X;
        set => scrollRect!.NormalizedPosition = direction == SnapDirection.Vertical ? new(scrollRect.NormalizedPosition.X, value) : new(value, scrollRect.NormalizedPosition.Y);
    }

    public void SetItem(int item) => Snap(item);

    public void Snap(int position)
    {
        Stop();
        if (scrollRect == null) Log.Error("Scroll Rect can not be null", this);
        else if (ItemCount > 1) snapRoutine = StartRoutine(Glide(PlaceOf(Math.Clamp(position, 0, ItemCount - 1))));
    }

    /// <param name="direction">1 for the next, -1 for the one before.</param>
    public void NextItem(int direction) => Snap(GetTargetPosition() + direction);

    /// <summary>The item in the middle of the view, or that will be there.</summary>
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

    /// <summary>Such that the item is in the middle of the view, except near the ends, where the list rests against its edge.</summary>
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
