namespace Vrex.HERO;

/// <summary>Directions, distances and contacts in the plane of a stage. Depth is ignored, since it only decides what covers what.</summary>
static class Geometry2D
{
    public static Vector2 VectorBetween(Transform from, Transform to) => (to.Position - from.Position).AsVector2();

    public static float Distance(Transform one, Transform other) => VectorBetween(one, other).Length();

    /// <summary>Whether the other body has run straight into this one's left side. Slanted contacts don't count.</summary>
    public static bool IsRam(this in Contact contact) => contact.Normal is { X: > 0, Y: 0 };

    /// <summary>Whether this body has landed straight on top of the other.</summary>
    public static bool IsLanding(this in Contact contact) => contact.Normal is { X: 0, Y: > 0 };
}
