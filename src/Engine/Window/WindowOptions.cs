using System.Numerics;

namespace Engine;

/// <summary>How a window opens.</summary>
public sealed record WindowOptions
{
    /// <summary>In pixels. Without it the window has a phone's shape and fits the screen.</summary>
    public Vector2? Size { get; init; }

    public Picture? Icon { get; init; }

    /// <summary>Draws without being seen, for tests; it can be larger than the screen.</summary>
    public bool Hidden { get; init; }
}
