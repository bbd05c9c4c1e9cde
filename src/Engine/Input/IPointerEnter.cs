namespace Engine;

/// <summary>Wants to know that the pointer comes over it or over something below it.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}
