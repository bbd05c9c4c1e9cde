namespace Gallery;

/// <summary>Takes cargo that is dropped here; what lay here before goes where that came from.</summary>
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
