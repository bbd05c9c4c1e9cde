namespace Vrex.TRAFFIC;

/// <summary>The game's only control: the pointer's button, or the space bar, the up arrow or W.</summary>
static class Pedal
{
    static readonly Key[] keys = [Key.Space, Key.Up, Key.W];

    public static bool IsHeld => InputState.IsPressed || Array.Exists(keys, static key => InputState.IsDown(key));

    /// <summary>Whether one of the keys was pressed in this frame.</summary>
    public static bool KeyWentDown => Array.Exists(keys, static key => InputState.WentDown(key));
}
