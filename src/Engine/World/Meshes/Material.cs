using System.Numerics;

namespace Engine;

/// <summary>
/// Surface of a mesh: colour, transparency and an optional texture for ground and walls. Immutable; use <c>with</c> to
/// derive another. Content files give the path of its file, or just a colour.
/// </summary>
public sealed record Material
{
    /// <summary>Growth of the distance from <see cref="OpaqueBeside"/> at which a mesh is opaque, for each metre towards the camera.</summary>
    public const float Widening = 0.2f;

    static Material() => Resources.Register([".json"], ContentData.ReadRecord<Material>);

    /// <summary>White and opaque, without a texture.</summary>
    public static Material Default { get; } = new();

    /// <summary>Team colour, taken by the shapes that are marked for it. An opacity below 1 makes the whole mesh transparent.</summary>
    public Color Color { get; init; } = Color.White;

    /// <summary>Whether transparent meshes merge into one body of which only the outside shows. They then need no sorting and share draw calls.</summary>
    public bool Joined { get; init; }

    /// <summary>
    /// Distance in metres from the camera at which a transparent mesh becomes opaque. By default the whole mesh is transparent.
    /// Ignored without perspective.
    /// </summary>
    public float OpaqueFrom { get; init; } = float.MaxValue;

    /// <summary>
    /// Plane in the world on both sides of which a mesh with <see cref="OpaqueFrom"/> becomes opaque. The distance is 1 at
    /// OpaqueFrom, and grows by <see cref="Widening"/> with each metre towards the camera. By default there is no such plane.
    /// </summary>
    public Plane OpaqueBeside { get; init; }

    /// <summary>Texture for ground and walls, or null. Tints the mesh, and repeats along the world's axes.</summary>
    public Picture? Picture { get; init; }

    /// <summary>Metres after which the texture repeats.</summary>
    public float Tile { get; init; } = 1;
}
