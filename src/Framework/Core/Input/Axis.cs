namespace Vrex;

/// <summary>Input axes. "controls.json" assigns keys and mouse movements to these names.</summary>
public enum Axis { Horizontal = 0, Vertical = 1, Mouse_X = 2, Mouse_Y = 3, Mouse_Scroll = 4 }

public static partial class ExtensionMethods
{
    /// <summary>
    /// Returns the value of an axis from the parameters of a <see cref="Message.Axis"/>. Null if the message does not contain the
    /// axis, since 0 would mean "stop".
    /// </summary>
    public static float? GetAxis(this object?[] parameters, Axis axis) => parameters switch
    {
        [Dictionary<int, float> all, ..] when all.TryGetValue((int)axis, out var value) => value,
        [Axis one, float value, ..] when one == axis => value,
        _ => null,
    };

    /// <summary>Whether the parameters of a <see cref="Message.Axis"/> contain movement in any direction.</summary>
    public static bool IsSteering(this object?[] parameters) =>
        parameters.GetAxis(Axis.Horizontal) is not (null or 0) || parameters.GetAxis(Axis.Vertical) is not (null or 0);

    /// <summary>Whether the parameters of a <see cref="Message.Button"/> contain this button and this change.</summary>
    public static bool IsButton(this object?[] parameters, ButtonKey key, ButtonMode mode = ButtonMode.Down) =>
        parameters is [ButtonKey told, ButtonMode how, ..] && told == key && how == mode;

    /// <summary>Whether the parameters of a <see cref="Message.Button"/> say that this button is no longer held.</summary>
    public static bool IsEndOf(this object?[] parameters, ButtonKey key) => parameters.IsButton(key, ButtonMode.Up) || parameters.IsButton(key, ButtonMode.Lost);
}
