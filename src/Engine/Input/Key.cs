namespace Engine;

/// <summary>A key, named after its label on a US keyboard, or a mouse button. <see cref="KeyboardLayout"/> knows the player's own labels.</summary>
public enum Key
{
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Zero, One, Two, Three, Four, Five, Six, Seven, Eight, Nine,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Left, Right, Up, Down, Home, End, PageUp, PageDown, Insert, Delete,
    Space, Enter, Tab, Backspace, Escape, CapsLock, Pause,
    Grave, Minus, Equal, Comma, Period, Slash, Backslash, Semicolon, Apostrophe, LeftBracket, RightBracket,
    Kp0, Kp1, Kp2, Kp3, Kp4, Kp5, Kp6, Kp7, Kp8, Kp9, KpAdd, KpSubtract, KpEnter,
    LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt, LeftSuper, RightSuper,
    MouseLeft, MouseRight, MouseMiddle, MouseBack, MouseForward,
}

static class Keys
{
    internal static bool IsMouseButton(this Key key) => key >= Key.MouseLeft;
    internal static bool IsModifier(this Key key) => key is >= Key.LeftShift and <= Key.RightSuper;

    /// <summary>Whether a press can move the cursor of a text field or the focus.</summary>
    internal static bool MovesCursor(this Key key) =>
        key is >= Key.Left and <= Key.Delete or Key.Enter or Key.KpEnter or Key.Tab or Key.Backspace or Key.Escape || key.IsMouseButton();

    /// <summary>Whether a key types a character.</summary>
    internal static bool IsCharacter(this Key key) =>
        key is <= Key.Nine or Key.Space or >= Key.Grave and <= Key.KpSubtract;
}
