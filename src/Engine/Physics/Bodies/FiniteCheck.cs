using System.Numerics;

namespace Engine;

/// <summary>Refuses numbers that are infinite or not a number. A single one would spread to everything that its body touches.</summary>
static class FiniteCheck
{
    static readonly HashSet<(long Owner, string What)> reported = [];

    static FiniteCheck() => Game.Resetting += reported.Clear;

    /// <summary>Whether the vector and its squared length are finite. Solvers work with squares.</summary>
    internal static bool IsFinite(Vector3 value) => float.IsFinite(value.LengthSquared());

    /// <summary>Whether the value is finite. If not, logs an error once for each owner and name.</summary>
    internal static bool Validate(Vector3 value, string what, Component owner) => IsFinite(value) || Refuse(what, owner);

    internal static bool Validate(float value, string what, Component owner) => Validate(new Vector3(value), what, owner);

    /// <summary>Whether the rotation is finite and not zero. If not, logs an error once for each owner.</summary>
    internal static bool Validate(Quaternion rotation, Component owner) =>
        rotation.LengthSquared() is > 0 and < float.PositiveInfinity || Refuse("rotation", owner);

    static bool Refuse(string what, Component owner)
    {
        if (reported.Add((owner.UpdateOrder, what))) Log.Error($"{owner}: the {what} is not finite and is refused.", owner);
        return false;
    }
}
