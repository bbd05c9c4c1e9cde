namespace Engine;

/// <summary>Wants to know that the wheel turns above it.</summary>
public interface IWheel
{
    void OnWheel(PointerEvent pointer);
}
