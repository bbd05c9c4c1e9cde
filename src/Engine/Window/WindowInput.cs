using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>Tells the game what happens to the window: pointer, wheel, keys and letters.</summary>
sealed class WindowInput
{
    static readonly Dictionary<KeyboardKey, Key> keys = Enum.GetValues<Key>().ToDictionary(key => Enum.Parse<KeyboardKey>(key.ToString()));

    readonly List<KeyboardKey> held = [];
    Vector2 pointer;
    bool pressed;

    internal void Read()
    {
        ReadPointer();
        ReadKeys();
        for (int letter; (letter = Raylib.GetCharPressed()) != 0;) InputState.Type(new Rune(letter));
    }

    void ReadPointer()
    {
        var window = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var position = Raylib.GetMousePosition() / window;
        position = new Vector2(position.X, 1 - position.Y) * Display.Size;
        if (position != pointer) InputState.Move(pointer = position);

        var isDown = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (isDown && !pressed) InputState.Press();
        if (!isDown && pressed) InputState.Release();
        pressed = isDown;

        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero) InputState.Scroll(wheel);
    }

    void ReadKeys()
    {
        for (int key; (key = Raylib.GetKeyPressed()) != 0;) Press((KeyboardKey)key);
        for (var i = held.Count - 1; i >= 0; i--)
        {
            if (Raylib.IsKeyPressedRepeat(held[i])) InputState.KeyRepeat(keys[held[i]]);
            if (Raylib.IsKeyDown(held[i])) continue;
            InputState.KeyUp(keys[held[i]]);
            held.RemoveAt(i);
        }
    }

    void Press(KeyboardKey key)
    {
        if (held.Contains(key) || !keys.TryGetValue(key, out var known)) return;
        held.Add(key);
        InputState.KeyDown(known);
    }
}
