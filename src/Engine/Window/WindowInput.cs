using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>Tells the game what happens to the window: pointer, wheel, keys and letters.</summary>
sealed class WindowInput
{
    /// <summary>Locking and freeing make the pointer jump, and the system tells of that a moment later.</summary>
    const int ReadsOfJump = 2;

    static readonly Dictionary<KeyboardKey, Key> keys =
        Enum.GetValues<Key>().Where(key => !key.IsMouseButton()).ToDictionary(key => Enum.Parse<KeyboardKey>(key.ToString()));

    static readonly (Key Button, MouseButton Known)[] buttons =
    [
        (Key.MouseLeft, MouseButton.Left), (Key.MouseRight, MouseButton.Right), (Key.MouseMiddle, MouseButton.Middle),
        (Key.MouseBack, MouseButton.Side), (Key.MouseForward, MouseButton.Extra),
    ];

    readonly List<KeyboardKey> held = [];
    readonly HashSet<Key> pressed = [];

    /// <summary>One place twice: as the game counts it, and as the window does.</summary>
    Vector2 pointer, mouse;

    /// <summary>So many reads to come tell of a jump, not of a hand.</summary>
    int jumps = ReadsOfJump;

    bool locked;
    MouseCursor look;

    internal void Read()
    {
        ReadPointer();
        ReadKeys();
        while (Raylib.GetCharPressed() is not 0 and var letter) InputState.Type(new Rune(letter));
        FollowLock();
        FollowLook();
    }

    void ReadPointer()
    {
        while (X11Events.TryDequeue(out var next))
        {
            if (!locked) MoveTo(next.Place);
            Hold(next.Button, next.IsDown);
        }
        MoveTo(Raylib.GetMousePosition());
        var isFollowed = locked || pressed.Count > 0 || Raylib.IsCursorOnScreen();
        jumps = isFollowed ? Math.Max(jumps - 1, 0) : 1; // one that comes back appears anywhere
        if (!X11Events.IsAvailable)
            foreach (var (button, known) in buttons) Hold(button, Raylib.IsMouseButtonDown(known));

        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero) InputState.Scroll(wheel);
    }

    /// <param name="place">In the window's own units from its upper left corner. On a dense screen each of them has several pixels.</param>
    void MoveTo(Vector2 place)
    {
        if (place != mouse && jumps == 0) InputState.MoveMouse(new(place.X - mouse.X, mouse.Y - place.Y));
        mouse = place;
        if (locked) return;
        place /= new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        place = new Vector2(place.X, 1 - place.Y) * Display.Size;
        if (place == pointer) return;
        pointer = place;
        InputState.Move(place);
    }

    void Hold(Key button, bool isDown)
    {
        if (isDown && pressed.Add(button)) InputState.KeyDown(button);
        if (!isDown && pressed.Remove(button)) InputState.KeyUp(button);
    }

    void FollowLock()
    {
        if (locked == InputState.IsLocked) return;
        locked = InputState.IsLocked;
        jumps = ReadsOfJump;
        if (locked) Raylib.DisableCursor();
        else Raylib.EnableCursor();
    }

    void FollowLook()
    {
        var wanted = Pointer.Under?.Get<TextInput>() != null ? MouseCursor.IBeam : Pointer.HoveredButton != null ? MouseCursor.PointingHand : MouseCursor.Default;
        if (wanted == look) return;
        look = wanted;
        Raylib.SetMouseCursor(look);
    }

    void ReadKeys()
    {
        while (Raylib.GetKeyPressed() is not 0 and var key) Press((KeyboardKey)key);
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
