using System.Numerics;

namespace Engine;

/// <summary>How a window opens. A game says it in its file "game".</summary>
public sealed record WindowOptions
{
    public string Title { get; init; } = "Vrex";
    public Picture? Icon { get; init; }
    public WindowShape Shape { get; init; }

    /// <summary>It shows meshes, whose edges a graphics card smooths.</summary>
    public bool Meshes { get; init; }

    /// <summary>Without it the window is as the player left it, or has its shape and fits the screen.</summary>
    public Vector2? Size { get; init; }

    /// <summary>Draws without being seen, for tests; it can be larger than the screen.</summary>
    public bool Hidden { get; init; }

    /// <summary>Those of the game whose content is mounted.</summary>
    public static WindowOptions OfGame() => Resources.Load<ContentData>("game")?.Read<WindowOptions>() ?? new();
}
