namespace Vrex;

/// <summary>Knows what the player is dragging, and brings it together with what it is dropped on.</summary>
public interface IDragAndDropController : IStatic
{
    Action<IDraggableObject?>? OnSetDraggable { get; set; }
    void StartDragObject(IDraggableObject draggable);
    void DropObject(IDroppableObject? droppable);
    void EndDragObject(IDraggableObject draggable);
}
