namespace Engine;

/// <summary>
/// Keys by what they are for. The content file "buttons" says which: { "Fire": ["Space", "Enter"] }.
/// A button is down while any of its keys is.
/// </summary>
public static class Buttons
{
    const string File = "buttons";

    static Dictionary<string, Key[]>? keys;

    static Buttons() => Game.Resetting += () => keys = null;

    public static bool IsDown(string button) => Array.Exists(KeysOf(button), InputState.IsDown);
    public static bool WentDown(string button) => Array.Exists(KeysOf(button), InputState.WentDown);
    public static bool WentUp(string button) => Array.Exists(KeysOf(button), InputState.WentUp);

    static Key[] KeysOf(string button)
    {
        keys ??= Resources.Load<ContentData>(File)?.Read<Dictionary<string, Key[]>>() ?? [];
        if (keys.TryGetValue(button, out var found)) return found;
        Log.Warning($"No keys are named for the button \"{button}\".");
        return keys[button] = [];
    }
}
