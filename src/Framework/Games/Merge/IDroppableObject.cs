namespace Vrex;

/// <summary>Something on which a dragged object can be dropped.</summary>
public interface IDroppableObject
{
    void OnDropObject(IDraggableObject draggable);
}
