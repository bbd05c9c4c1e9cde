using System.Numerics;

namespace Engine;

/// <summary>One number that is none would spread to all that its body touches, so solvers take only finite ones.</summary>
static class Finite
{
    internal static bool Is(Vector3 value) => float.IsFinite(value.X + value.Y + value.Z);

    /// <summary>Whether the value may be used; if not, a line says what was refused.</summary>
    internal static bool Allows(Vector3 value, string what, Component owner)
    {
        if (!Is(value)) Log.Error($"{owner}: the {what} {value} is not finite and is refused.", owner);
        return Is(value);
    }

    internal static bool Allows(float value, string what, Component owner)
    {
        if (!float.IsFinite(value)) Log.Error($"{owner}: the {what} {value} is not finite and is refused.", owner);
        return float.IsFinite(value);
    }
}
