namespace Vrex;

/// <summary>Shows and frees the pointer, or hides and locks it.</summary>
public interface ICursorController : IStatic
{
    void EnableCursor(bool enable);
}
