namespace Vrex;

/// <summary>Something that the player can drag.</summary>
public interface IDraggableObject
{
    Picture? Icon { get; }
    DraggableObjectType Type { get; }
    void OnStartDragObject();
    void OnDropObject();
}
