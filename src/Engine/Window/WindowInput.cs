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
        while (ButtonEvents.TryTake(out var next))
        {
            MoveTo(next.Place);
            Hold(next.IsDown);
        }
        MoveTo(Raylib.GetMousePosition());
        if (!ButtonEvents.AreHeard) Hold(Raylib.IsMouseButtonDown(MouseButton.Left));

        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero) InputState.Scroll(wheel);
    }

    /// <param name="place">From the window's upper left corner.</param>
    void MoveTo(Vector2 place)
    {
        place /= new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        place = new Vector2(place.X, 1 - place.Y) * Display.Size;
        if (place != pointer) InputState.Move(pointer = place);
    }

    void Hold(bool isDown)
    {
        if (isDown == pressed) return;
        pressed = isDown;
        if (isDown) InputState.Press();
        else InputState.Release();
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
