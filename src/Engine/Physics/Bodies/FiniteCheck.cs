using System.Numerics;

namespace Engine;

/// <summary>One number that is none would spread to all that its body touches, so solvers take only finite ones.</summary>
static class FiniteCheck
{
    static readonly HashSet<(long Owner, string What)> reported = [];

    static FiniteCheck() => Game.Resetting += reported.Clear;

    /// <summary>Solvers square what they are given.</summary>
    internal static bool IsFinite(Vector3 value) => float.IsFinite(value.LengthSquared());

    /// <summary>Whether the value may be used. If not, one line says so, however often it is tried.</summary>
    internal static bool Validate(Vector3 value, string what, Component owner) => IsFinite(value) || Refuse(what, owner);

    internal static bool Validate(float value, string what, Component owner) => Validate(new Vector3(value), what, owner);

    internal static bool Validate(Quaternion rotation, Component owner) =>
        rotation.LengthSquared() is > 0 and < float.PositiveInfinity || Refuse("rotation", owner);

    static bool Refuse(string what, Component owner)
    {
        if (reported.Add((owner.Order, what))) Log.Error($"{owner}: the {what} is not finite and is refused.", owner);
        return false;
    }
}
