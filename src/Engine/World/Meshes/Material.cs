namespace Engine;

/// <summary>
/// What a mesh is dressed in. It never changes: whoever wants another writes <c>with</c>. In content it is the path of
/// its file, or just a colour.
/// </summary>
public sealed record Material
{
    static Material() => Resources.Register([".json"], ContentData.ReadRecord<Material>);

    public static Material Default { get; } = new();

    /// <summary>Of the shapes that take the team's colour. An opacity below 1 makes the whole mesh see-through.</summary>
    public Color Color { get; init; } = Color.White;

    /// <summary>All see-through meshes in such coats are one body, of which only the outside shows; so they need no order, and share draw calls.</summary>
    public bool Joined { get; init; }

    /// <summary>For grounds and walls: tints the mesh, repeated along the axes of the world.</summary>
    public Picture? Picture { get; init; }

    /// <summary>Metres after which the picture repeats.</summary>
    public float Tile { get; init; } = 1;
}
