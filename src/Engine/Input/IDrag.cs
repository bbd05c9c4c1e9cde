namespace Engine;

/// <summary>Can be dragged. Without this, a press on it never becomes a drag, but may become one of its parents.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent pointer);
}
