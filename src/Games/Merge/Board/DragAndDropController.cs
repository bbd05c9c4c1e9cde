namespace Vrex;

/// <inheritdoc cref="IDragAndDropController"/>
public class DragAndDropController : StaticBehaviour, IDragAndDropController
{
    IDraggableObject? current;

    public override StaticType StaticType => StaticType.DragAndDropController;

    /// <summary>Called with what the player drags from now on, or with nothing.</summary>
    public Action<IDraggableObject?>? OnSetDraggable { get; set; }

    public void StartDragObject(IDraggableObject draggable) => Set(draggable);

    /// <summary>One that is no longer dragged can't end the drag of another.</summary>
    public void EndDragObject(IDraggableObject draggable)
    {
        if (draggable == current) Set(null);
    }

    /// <param name="droppable">What is under the pointer, if it takes anything.</param>
    public void DropObject(IDroppableObject? droppable)
    {
        if (current is { } dragged)
        {
            dragged.OnDropObject();
            droppable?.OnDropObject(dragged);
        }
        Set(null);
    }

    void Set(IDraggableObject? draggable)
    {
        current = draggable;
        ExtensionsBase.Reaction(StaticType.UI, Message.DragEvent, draggable);
        OnSetDraggable?.Invoke(draggable);
    }
}
