namespace Engine;

/// <summary>Wants to know that the pointer was pressed and let go on it, with no drag between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}
