namespace Engine;

/// <summary>Wants to know that its drag is over; whatever it was dropped on has heard of that already.</summary>
public interface IEndDrag
{
    void OnEndDrag(PointerEvent pointer);
}
