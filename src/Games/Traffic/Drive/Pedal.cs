namespace Vrex.TRAFFIC;

/// <summary>The game's one control: the pointer's button, or a key that plainly means "go".</summary>
static class Pedal
{
    static readonly Key[] keys = [Key.Space, Key.Up, Key.W];

    public static bool IsHeld => InputState.IsPressed || Array.Exists(keys, static key => InputState.IsDown(key));

    /// <summary>Not under an advert.</summary>
    public static bool KeyWentDown => !FullScreenCover.IsShown && Array.Exists(keys, static key => InputState.WentDown(key));
}
