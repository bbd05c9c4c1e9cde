namespace Engine;

/// <summary>Wants to know that the pointer is let go after a press on it, wherever it is by then.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}
