using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// What the player's hands do, as this frame sees it. The window reports here whatever happens between two frames,
/// and tests do the same.
/// </summary>
public static class InputState
{
    static readonly Queue<InputEvent> waiting = [];
    static readonly HashSet<Key> down = [], wentDown = [], wentUp = [], struck = [];
    static bool hasFocus = true, wantsLock;

    /// <summary>In pixels from the window's lower left corner. A locked one lies in the middle.</summary>
    public static Vector2 Pointer { get => IsLocked ? Display.Size / 2 : field; private set; }

    /// <summary>Whether the main button of the mouse is down.</summary>
    public static bool IsPressed => IsDown(Key.MouseLeft);

    /// <summary>The mouse's way in this frame, right and up, in pixels of a usual screen; a locked pointer has one too.</summary>
    public static Vector2 MouseDelta { get; private set; }

    /// <summary>The pointer is hidden, stays in the window and touches no widget.</summary>
    public static bool IsLocked { get; private set; }

    /// <summary>Notches that the wheel turned in this frame; up and right count as more.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>The letters typed in this frame.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>Whether any key or button of the mouse went down in this frame.</summary>
    internal static bool HasPress => wentDown.Count > 0;

    public static bool IsDown(Key key) => down.Contains(key);
    public static bool WentDown(Key key) => wentDown.Contains(key);
    public static bool WentUp(Key key) => wentUp.Contains(key);

    /// <summary>Went down, or repeats because it is held, as a text field wants it.</summary>
    public static bool WentDownOrRepeated(Key key) => struck.Contains(key);

    /// <summary>All keys that are struck in this frame.</summary>
    public static IReadOnlyCollection<Key> DownOrRepeatedKeys => struck;

    /// <summary>Locks the pointer or frees it. It is also free once the window loses the focus, until the player clicks into it.</summary>
    public static void Lock(bool locked) => (wantsLock, IsLocked) = (locked, locked && hasFocus);

    /// <summary>Puts the pointer there. That is no way of the mouse: a pointer also jumps, as when it comes into the window.</summary>
    public static void Move(Vector2 pointer) => waiting.Enqueue(new(InputKind.Move, pointer));

    public static void MoveMouse(Vector2 way) => waiting.Enqueue(new(InputKind.MoveMouse, way));
    public static void Press() => KeyDown(Key.MouseLeft);
    public static void Release() => KeyUp(Key.MouseLeft);
    public static void Scroll(Vector2 notches) => waiting.Enqueue(new(InputKind.Scroll, notches));
    public static void KeyDown(Key key) => waiting.Enqueue(new(InputKind.KeyDown, Number: (int)key));
    public static void KeyUp(Key key) => waiting.Enqueue(new(InputKind.KeyUp, Number: (int)key));
    public static void KeyRepeat(Key key) => waiting.Enqueue(new(InputKind.KeyRepeat, Number: (int)key));
    public static void Type(Rune letter) => waiting.Enqueue(new(InputKind.Type, Number: letter.Value));

    /// <summary>
    /// Takes in what happened since the last frame, but only up to a press or release: a click that is quicker than
    /// a frame is seen as two, and each with the pointer where it was. Likewise a quick Ctrl+A is seen before Ctrl is let go.
    /// </summary>
    internal static void Update()
    {
        Forget();
        while (waiting.TryPeek(out var next) && !(next.EndsChord && struck.Count > 0))
        {
            Take(waiting.Dequeue());
            if (next.IsButton) break;
        }
    }

    internal static void Focus(bool focused)
    {
        hasFocus = focused;
        IsLocked &= focused;
    }

    internal static void Reset()
    {
        Forget();
        waiting.Clear();
        down.Clear();
        hasFocus = true;
        wantsLock = false;
        IsLocked = false;
    }

    static void Forget()
    {
        wentDown.Clear();
        wentUp.Clear();
        struck.Clear();
        Wheel = MouseDelta = Vector2.Zero;
        Typed = "";
    }

    static void Take(InputEvent next)
    {
        var key = (Key)next.Number;
        switch (next.Kind)
        {
            case InputKind.Move: Pointer = next.Vector; break;
            case InputKind.MoveMouse when IsLocked || !wantsLock: MouseDelta += next.Vector; break;
            case InputKind.Scroll: Wheel += next.Vector; break;
            case InputKind.Type: Typed += new Rune(next.Number); break;
            case InputKind.KeyRepeat: struck.Add(key); break;
            case InputKind.KeyUp when down.Remove(key): wentUp.Add(key); break;
            // The click that brings the player back is not meant as a shot.
            case InputKind.KeyDown when key.IsMouseButton() && wantsLock && !IsLocked: IsLocked = true; break;
            case InputKind.KeyDown when down.Add(key):
                wentDown.Add(key);
                if (!key.IsMouseButton()) struck.Add(key);
                break;
        }
    }
}

enum InputKind { Move, MoveMouse, Scroll, KeyDown, KeyUp, KeyRepeat, Type }

/// <summary>One thing that the player did: with the pointer, or with a key or letter by its number.</summary>
readonly record struct InputEvent(InputKind Kind, Vector2 Vector = default, int Number = 0)
{
    internal bool IsButton => Kind is InputKind.KeyDown or InputKind.KeyUp && ((Key)Number).IsMouseButton();
    internal bool EndsChord => Kind == InputKind.KeyUp && ((Key)Number).IsModifier();
}
