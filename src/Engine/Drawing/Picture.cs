using System.Numerics;

namespace Engine;

/// <summary>A picture that widgets show: drawn from its file at the size at which it appears on this screen.</summary>
public sealed class Picture
{
    static Picture() => Resources.Register([".svg", ".png"], file => new Picture(file));

    Picture(ContentFile file) => Name = file.Path;

    public string Name { get; }

    /// <summary>Its own size in canvas units.</summary>
    public Vector2 Size { get; } = new(100);
}
