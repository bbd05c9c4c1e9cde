using System.Numerics;

namespace Engine;

/// <summary>A component that knows how large it would like to be, for the layouts around it.</summary>
public interface IMeasured
{
    /// <summary>The size it prefers when it may be that wide.</summary>
    Vector2 PreferredSize(float width);
}
