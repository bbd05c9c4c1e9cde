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
        SendToUI(Message.DragEvent, draggable);
        OnSetDraggable?.Invoke(draggable);
    }
}

/// <summary>Knows what the player is dragging, and brings it together with what it is dropped on.</summary>
public interface IDragAndDropController : IStatic
{
    Action<IDraggableObject?>? OnSetDraggable { get; set; }
    void StartDragObject(IDraggableObject draggable);
    void DropObject(IDroppableObject? droppable);
    void EndDragObject(IDraggableObject draggable);
}

/// <summary>Something that the player can drag.</summary>
public interface IDraggableObject
{
    Picture? Icon { get; }
    DraggableObjectType Type { get; }
    void OnStartDragObject();
    void OnDropObject();
}

/// <summary>Something on which a dragged object can be dropped.</summary>
public interface IDroppableObject
{
    void OnDropObject(IDraggableObject draggable);
}

/// <summary>What can be dragged on the merge board.</summary>
public enum DraggableObjectType { None = 0, Unit = 1 }

/// <summary>The service of the board, for a <c>using static</c>.</summary>
public static class BoardServices
{
    static readonly CachedService<IDragAndDropController> dragAndDrop = new(StaticType.DragAndDropController);

    public static IDragAndDropController? DragAndDrop => dragAndDrop.Value;
}
