namespace Engine;

/// <summary>Wants to know that a press on it becomes a drag.</summary>
public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent pointer);
}
