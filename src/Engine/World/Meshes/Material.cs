using System.Numerics;

namespace Engine;

/// <summary>
/// Surface of a mesh: colour, transparency and an optional texture for ground and walls. Immutable; use <c>with</c> to
/// derive another. Content files give the path of its file, or just a colour.
/// </summary>
public sealed record Material
{
    static Material() => Resources.Register([".json"], ContentData.ReadRecord<Material>, form: Recolor);

    /// <summary>White and opaque, without a texture.</summary>
    public static Material Default { get; } = new();

    /// <summary>Team colour, taken by the shapes that are marked for it. An opacity below 1 makes the whole mesh transparent.</summary>
    public Color Color { get; init; } = Color.White;

    /// <summary>Whether transparent meshes merge into one body of which only the outside shows. They then need no sorting and share draw calls.</summary>
    public bool Joined { get; init; }

    /// <summary>Whether a mesh becomes transparent while it hides what a camera keeps in sight (<see cref="Camera.LineOfSight"/>).</summary>
    public bool GivesWay { get; init; }

    /// <summary>Texture for ground and walls, or null. Tints the mesh, and repeats along the world's axes.</summary>
    public Picture? Picture { get; init; }

    /// <summary>Metres after which the texture repeats.</summary>
    public float Tile { get; init; } = 1;

    /// <summary>Returns the material in the colour that stands after the colon of a path, or null if that is no colour.</summary>
    static Material? Recolor(Material material, string color) => Color.TryParse(color, out var own) ? material with { Color = own } : null;
}
