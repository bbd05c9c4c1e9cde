namespace Vrex;

/// <inheritdoc cref="IDragAndDropController"/>
public class DragAndDropController : StaticBehaviour, IDragAndDropController
{
    IDraggableObject? current;

    public override StaticType StaticType => StaticType.DragAndDropController;

    /// <summary>Called when a drag starts, with the dragged object, and when it ends, with null.</summary>
    public Action<IDraggableObject?>? OnSetDraggable { get; set; }

    public void StartDragObject(IDraggableObject draggable) => Set(draggable);

    /// <summary>Ends the drag of an object. Does nothing if another object is being dragged by now.</summary>
    public void EndDragObject(IDraggableObject draggable)
    {
        if (draggable == current) Set(null);
    }

    /// <summary>Drops the dragged object and ends the drag.</summary>
    /// <param name="droppable">Object under the pointer that receives the dragged one, or null.</param>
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

/// <summary>Keeps track of the object that the player drags, and hands it to the object on which it is dropped.</summary>
public interface IDragAndDropController : IStatic
{
    /// <summary>Called when a drag starts, with the dragged object, and when it ends, with null.</summary>
    Action<IDraggableObject?>? OnSetDraggable { get; set; }
    void StartDragObject(IDraggableObject draggable);

    /// <summary>Drops the dragged object on a receiver, if there is one, and ends the drag.</summary>
    void DropObject(IDroppableObject? droppable);
    void EndDragObject(IDraggableObject draggable);
}

/// <summary>An object that the player can drag.</summary>
public interface IDraggableObject
{
    Picture? Icon { get; }
    DraggableObjectType Type { get; }

    /// <summary>Called when the player starts to drag this object.</summary>
    void OnStartDragObject();

    /// <summary>Called when this object was dropped, before the receiver handles it.</summary>
    void OnDropObject();
}

/// <summary>An object that can receive a dragged one.</summary>
public interface IDroppableObject
{
    /// <summary>Called when the player drops an object on this one.</summary>
    void OnDropObject(IDraggableObject draggable);
}

/// <summary>Types of objects that the player can drag in the harbour.</summary>
public enum DraggableObjectType { None = 0, Unit = 1 }

/// <summary>Quick access to the board's drag-and-drop service, meant for <c>using static</c>.</summary>
public static class BoardServices
{
    static readonly CachedService<IDragAndDropController> dragAndDrop = new(StaticType.DragAndDropController);

    public static IDragAndDropController? DragAndDrop => dragAndDrop.Value;
}
