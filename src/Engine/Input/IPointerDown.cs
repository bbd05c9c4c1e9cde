namespace Engine;

/// <summary>Wants to know that the pointer is pressed on it or on something below it that doesn't want to.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}
