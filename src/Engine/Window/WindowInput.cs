using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>Reads pointer, mouse wheel and keyboard from the window and passes them on to the game.</summary>
sealed class WindowInput
{
    /// <summary>
    /// Number of reads in which a pointer movement is ignored after locking or freeing the pointer. Both make it jump,
    /// which the system reports a moment later.
    /// </summary>
    const int ReadsOfJump = 2;

    static readonly Dictionary<KeyboardKey, Key> keys =
        Enum.GetValues<Key>().Where(key => !key.IsMouseButton()).ToDictionary(key => Enum.Parse<KeyboardKey>(key.ToString()));

    static readonly (Key Button, MouseButton Known)[] buttons =
    [
        (Key.MouseLeft, MouseButton.Left), (Key.MouseRight, MouseButton.Right), (Key.MouseMiddle, MouseButton.Middle),
        (Key.MouseBack, MouseButton.Side), (Key.MouseForward, MouseButton.Extra),
    ];

    readonly List<KeyboardKey> held = [];

    /// <summary>Position of the pointer in the game's pixels, and in window units.</summary>
    Vector2 pointer, mouse;

    /// <summary>Number of reads to come in which a pointer movement is a jump, not the player's.</summary>
    int readsToIgnore = ReadsOfJump;

    /// <summary>Size of the layout in which a mouse button was last pressed, and the real time in seconds of that press.</summary>
    (Vector2 Layout, double Time) lastPress = (default, double.NegativeInfinity);

    bool locked;

    /// <summary>Whether keys that come up in the next read were released while the desktop used the keyboard, for example to switch windows.</summary>
    bool hasMissedReleases;

    MouseCursor cursor;

    internal void Read()
    {
        ReadPointer();
        ReadKeys();
        hasMissedReleases = X11Events.ReportMissedReleases();
        FollowLock();
        UpdateCursor();
    }

    void ReadPointer()
    {
        while (MouseEvents.TryDequeue(out var next))
        {
            if (!locked) MoveTo(next.Place);
            if (next.Button is { } button) Report(button, next.IsDown);
        }
        MoveTo(Raylib.GetMousePosition());
        var isFollowed = locked || Array.Exists(buttons, static button => InputState.IsDown(button.Button)) || Raylib.IsCursorOnScreen();
        readsToIgnore = isFollowed ? Math.Max(readsToIgnore - 1, 0) : 1; // a pointer that returns to the window can appear anywhere
        if (!MouseEvents.AreAvailable) AskLibrary();
        if (MouseEvents.TakeWheel() is var wheel && wheel != Vector2.Zero) InputState.Scroll(wheel);
    }

    /// <summary>Asks the graphics library for the wheel, and for the buttons if Cocoa doesn't report them.</summary>
    void AskLibrary()
    {
        foreach (var (button, known) in buttons)
            if (!Cocoa.ReportsButtons && (Raylib.IsMouseButtonPressed(known) || Raylib.IsMouseButtonReleased(known))) Report(button, Raylib.IsMouseButtonDown(known));
        // The library counts left as positive.
        var wheel = Raylib.GetMouseWheelMoveV();
        MouseEvents.AddWheel(-wheel.X, wheel.Y);
    }

    /// <summary>Moves the pointer.</summary>
    /// <param name="place">Position in window units, from the upper left corner.</param>
    void MoveTo(Vector2 place)
    {
        if (place != mouse && readsToIgnore == 0) InputState.MoveMouse(new(place.X - mouse.X, mouse.Y - place.Y));
        mouse = place;
        if (locked || Raylib.IsWindowMinimized()) return; // a minimized window has no size on Windows
        place /= new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        place = Display.WindowArea.Min + new Vector2(place.X, 1 - place.Y) * Display.WindowSize;
        if (place == pointer) return;
        pointer = place;
        InputState.Move(place);
    }

    void Report(Key button, bool isDown)
    {
        if (isDown) ReportPress(button);
        else InputState.KeyUp(button);
    }

    /// <summary>
    /// Reports that a mouse button was pressed. Leaves out the second half of a double click whose first half has changed the window's size,
    /// since it would hit whatever is under the pointer now.
    /// </summary>
    void ReportPress(Key button)
    {
        if (lastPress.Layout == Display.WindowSize || Clock.RealTime - lastPress.Time >= MisclickGuard.DoubleClick) InputState.KeyDown(button);
        lastPress = (Display.WindowSize, Clock.RealTime);
        // A window manager would do this.
        if (X11Events.IsUnmanaged) Raylib.SetWindowFocused();
    }

    void FollowLock()
    {
        if (locked == InputState.IsLocked) return;
        if (!locked) Raylib.DisableCursor();
        else if (TryFreePointer()) X11Events.ExpectMissedButtonReleases();
        else return;
        locked = InputState.IsLocked;
        readsToIgnore = ReadsOfJump;
    }

    /// <summary>
    /// Frees the pointer. The library only does so while the window has the focus, and otherwise frees a locked pointer when it hears that
    /// the focus has gone. If another window has the focus and the library hasn't heard of it yet, the pointer must stay locked for
    /// the library until then. It would be caught for all programs otherwise.
    /// </summary>
    /// <returns>False if the pointer is still locked. Try again in the next frame.</returns>
    static bool TryFreePointer()
    {
        Raylib.EnableCursor();
        if (!Raylib.IsWindowFocused() || X11Events.IsWindowFocused) return true;
        Raylib.DisableCursor();
        return false;
    }

    void UpdateCursor()
    {
        var wanted = Pointer.Under?.Get<TextInput>() != null ? MouseCursor.IBeam : Pointer.HoveredButton != null ? MouseCursor.PointingHand : MouseCursor.Default;
        if (wanted == cursor) return;
        cursor = wanted;
        Raylib.SetMouseCursor(cursor);
    }

    void ReadKeys()
    {
        while (Raylib.GetKeyPressed() is not 0 and var key) Press((KeyboardKey)key);
        while (TypeNext()) { }
        for (var i = held.Count - 1; i >= 0; i--)
        {
            if (Raylib.IsKeyPressedRepeat(held[i])) InputState.KeyRepeat(keys[held[i]]);
            if (Raylib.IsKeyDown(held[i])) continue;
            // The library releases all keys when the focus goes.
            if (Raylib.IsWindowFocused() && !hasMissedReleases) InputState.KeyUp(keys[held[i]]);
            else InputState.KeyLost(keys[held[i]]);
            held.RemoveAt(i);
        }
    }

    void Press(KeyboardKey key)
    {
        if (!keys.TryGetValue(key, out var known)) return;
        if (held.Contains(key)) InputState.KeyUp(known); // released and pressed again since the last read
        else held.Add(key);
        SystemKeyboard.Read(); // the player may have switched to another layout
        InputState.KeyDown(known);
        if (known.IsCharacter()) TypeNext();
    }

    /// <summary>Reports the next typed character. The library keeps characters apart from keys, so each follows the key that has typed it.</summary>
    /// <returns>False if there is none.</returns>
    static bool TypeNext()
    {
        if (Raylib.GetCharPressed() is not (not 0 and var letter)) return false;
        InputState.Type(new Rune(letter));
        return true;
    }
}
