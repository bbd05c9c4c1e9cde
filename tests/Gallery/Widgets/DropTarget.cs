namespace Gallery;

/// <summary>Place for one draggable item. A dropped item swaps places with the one that is already there.</summary>
public sealed class DropTarget : Component, IDrop
{
    public void OnDrop(PointerEvent pointer)
    {
        if (pointer.Dragged?.Get<DraggableItem>() is not { } coming) return;
        var from = coming.Transform.Parent!;
        if (Object.GetBelow<DraggableItem>() is { } here)
        {
            here.Transform.SetParent(from);
            here.OnEndDrag(pointer);
        }
        coming.Transform.SetParent(Transform);
    }
}
