using System.Numerics;

namespace Engine;

/// <summary>
/// How an object's layout differs in one shape of the window. A <see cref="Transform"/> adds the differences to what code and
/// animations set. Neither disturbs the other, and nothing is left behind when the window gets another shape.
/// </summary>
public sealed record LayoutVariant
{
    public static readonly LayoutVariant None = new();

    public Vector2 AnchorMin { get; init; }
    public Vector2 AnchorMax { get; init; }
    public Vector2 ExtraSize { get; init; }
    public Vector3 Offset { get; init; }

    /// <summary>Factor of the scale. Pictures and letters are painted for it, and a stretched object still spans its parent.</summary>
    public Vector3 Scale { get; init; } = Vector3.One;

    /// <summary>Whether the object is neither drawn nor arranged nor hit, even while it is active.</summary>
    public bool IsLeftOut { get; init; }
}
