namespace Engine;

/// <summary>Distances from the four edges of a rectangle.</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom)
{
    public float Width => Left + Right;
    public float Height => Top + Bottom;
}
