using System.Numerics;

namespace Engine;

/// <summary>Settings with which a window opens. A game has them in its content file "game".</summary>
public sealed record WindowOptions
{
    public string Title { get; init; } = "Vrex";
    public Picture? Icon { get; init; }
    public WindowShape Shape { get; init; }

    /// <summary>Whether the game shows meshes. A graphics card then smooths their edges.</summary>
    public bool Meshes { get; init; }

    /// <summary>Size in pixels. If null, the window opens as the player left it, or in its shape as large as fits the screen.</summary>
    public Vector2? Size { get; init; }

    /// <summary>Whether the window stays invisible, for tests. It may then be larger than the screen.</summary>
    public bool Hidden { get; init; }

    /// <summary>Returns the settings of the game whose content is loaded.</summary>
    public static WindowOptions OfGame() => Resources.Load<ContentData>("game")?.Read<WindowOptions>() ?? new();
}
