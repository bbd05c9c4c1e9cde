namespace Vrex;

/// <summary>The axes of the input service, by the names that "controls.json" gives them.</summary>
public enum Axis { Horizontal = 0, Vertical = 1, Mouse_X = 2, Mouse_Y = 3, Mouse_Scroll = 4 }

public static partial class ExtensionMethods
{
    /// <summary>
    /// What a <see cref="Message.Axis"/> says of that axis, be it a message for one axis or for all. Nothing where it is silent
    /// on it: a 0 would be a command.
    /// </summary>
    public static float? GetAxis(this object?[] parameters, Axis axis) => parameters switch
    {
        [Dictionary<int, float> all, ..] when all.TryGetValue((int)axis, out var value) => value,
        [Axis one, float value, ..] when one == axis => value,
        _ => null,
    };

    /// <summary>Whether a <see cref="Message.Axis"/> says that the player moves.</summary>
    public static bool IsSteering(this object?[] parameters) =>
        parameters.GetAxis(Axis.Horizontal) is not (null or 0) || parameters.GetAxis(Axis.Vertical) is not (null or 0);

    /// <summary>Whether a <see cref="Message.Button"/> says just this.</summary>
    public static bool IsButton(this object?[] parameters, ButtonKey key, ButtonMode mode = ButtonMode.Down) =>
        parameters is [ButtonKey told, ButtonMode how, ..] && told == key && how == mode;
}
