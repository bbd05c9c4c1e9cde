namespace Engine;

/// <summary>Wants to know that something dragged is let go above it.</summary>
public interface IDrop
{
    void OnDrop(PointerEvent pointer);
}
