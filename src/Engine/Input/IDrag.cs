using System.Numerics;

namespace Engine;

/// <summary>Can be dragged. Without this, a press on it never becomes a drag, but may become one of its parents.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent pointer);

    /// <summary>Whether a drag may begin that goes this way; if not, a parent may have it.</summary>
    bool CanDrag(Vector2 way) => true;
}
