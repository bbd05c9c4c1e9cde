namespace Vrex.HERO;

/// <summary>Measures in the plane of a stage, where depth only says what covers what.</summary>
static class Geometry2D
{
    public static Vector2 VectorBetween(Transform from, Transform to) => (to.Position - from.Position).AsVector2();

    public static float Distance(Transform one, Transform other) => VectorBetween(one, other).Length();

    /// <summary>The other has run into my left side. A slanted contact is no ram.</summary>
    public static bool IsRam(this in Contact contact) => contact.Normal is { X: > 0, Y: 0 };

    /// <summary>I have come straight down on the other.</summary>
    public static bool IsLanding(this in Contact contact) => contact.Normal is { X: 0, Y: > 0 };
}
