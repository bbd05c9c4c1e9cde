namespace Engine;

/// <summary>Wants to know that the pointer is no longer over it, nor over anything below it.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}
