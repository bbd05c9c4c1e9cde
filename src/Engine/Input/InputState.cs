using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// State of mouse, keyboard and typed text in the current frame. The window, or a test
/// in its place, reports events as they happen. They take effect in the next frame.
/// </summary>
public static class InputState
{
    /// <summary>Presses and releases of mouse buttons that may wait for a later frame: those of three quick clicks.</summary>
    const int MaxWaiting = 6;

    /// <summary>Seconds after the game has got the focus in which the click that gave it the focus can still arrive.</summary>
    const double LongestReturn = 0.25;

    static readonly Queue<InputEvent> waiting = [];
    static readonly HashSet<Key> down = [], wentDown = [], wentUp = [], lost = [], struck = [];
    static readonly List<Vector2> path = [];
    static bool wantsLock;

    /// <summary>Real time in seconds until which a click only brings the player back.</summary>
    static double returnsUntil;

    /// <summary>Whether the player's input is meant for the game: its window has the focus, and nothing such as an ad covers the game.</summary>
    public static bool HasFocus { get; private set; } = true;

    /// <summary>Position of the pointer in pixels from the window's lower left corner. While the pointer is locked, this is the window's centre.</summary>
    public static Vector2 Pointer { get => IsLocked ? Display.Size / 2 : field; private set; }

    /// <summary>Positions to which the pointer has moved in this frame, in pixels from the window's lower left corner. The last one is its current position.</summary>
    internal static IReadOnlyList<Vector2> PointerPath => path;

    /// <summary>Whether the left mouse button is held down.</summary>
    public static bool IsPressed => IsDown(Key.MouseLeft);

    /// <summary>
    /// Mouse movement in this frame, with positive values for right and up, in pixels
    /// of a screen at normal density. Also counts while the pointer is locked.
    /// </summary>
    public static Vector2 MouseDelta { get; private set; }

    /// <summary>Whether the pointer is locked for steering with the mouse: hidden, kept in the window and without effect on widgets.</summary>
    public static bool IsLocked { get; private set; }

    /// <summary>Notches that the mouse wheel turned in this frame. Up and right are positive.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>Text typed in this frame.</summary>
    public static string TypedText { get; private set; } = "";

    /// <summary>
    /// Whether a click in this frame only brings the player back to a round, which is paused without the focus or was until a moment ago.
    /// A menu that pauses the game itself takes the click.
    /// </summary>
    internal static bool IsReturning => Clock.RealTime < returnsUntil;

    /// <summary>Keys and mouse buttons that went down in this frame, even if something covers the game. Lacks those that were used up by <see cref="Consume"/>.</summary>
    public static IReadOnlySet<Key> PressedNow => wentDown;

    /// <summary>Whether a key or mouse button is held down.</summary>
    public static bool IsDown(Key key) => down.Contains(key);

    /// <summary>Whether a key or mouse button went down in this frame. False for keys while something covers the game: see <see cref="PressedNow"/>.</summary>
    public static bool WentDown(Key key) => wentDown.Contains(key) && (!Game.IsCovered || key.IsMouseButton());

    /// <summary>Whether the player has let go of a key or mouse button in this frame.</summary>
    public static bool WentUp(Key key) => wentUp.Contains(key);

    /// <summary>
    /// Whether a press has ended in this frame without a release in the game: the game has lost the focus, or the player has let go of the
    /// key or mouse button outside the window.
    /// </summary>
    public static bool WasLost(Key key) => lost.Contains(key);

    /// <summary>Whether a key went down in this frame or repeats because it is held, as needed for editing text.</summary>
    public static bool WentDownOrRepeated(Key key) => struck.Contains(key);

    /// <summary>Locks or frees the pointer. A lock is suspended when the window loses the focus, until the player clicks into the window.</summary>
    public static void Lock(bool locked) => (wantsLock, IsLocked) = (locked, locked && HasFocus);

    /// <summary>
    /// Reports a new position of the pointer, in pixels from the window's lower left
    /// corner. Doesn't count as mouse movement, since a pointer can also jump.
    /// </summary>
    public static void Move(Vector2 pointer) => waiting.Enqueue(new(InputKind.Move, pointer));

    /// <summary>Reports a movement of the mouse in pixels, right and up positive. Needed in addition to the pointer's position.</summary>
    public static void MoveMouse(Vector2 way) => waiting.Enqueue(new(InputKind.MoveMouse, way));

    /// <summary>Reports that the left mouse button went down.</summary>
    public static void Press() => KeyDown(Key.MouseLeft);

    /// <summary>Reports that the left mouse button went up.</summary>
    public static void Release() => KeyUp(Key.MouseLeft);

    /// <summary>Reports that the mouse wheel turned. Up and right are positive.</summary>
    public static void Scroll(Vector2 notches) => waiting.Enqueue(new(InputKind.Scroll, notches));

    /// <summary>Reports that a key or mouse button went down.</summary>
    public static void KeyDown(Key key) => waiting.Enqueue(new(InputKind.KeyDown, Number: (int)key));

    /// <summary>Reports that a key or mouse button went up.</summary>
    public static void KeyUp(Key key) => waiting.Enqueue(new(InputKind.KeyUp, Number: (int)key));

    /// <summary>Reports that a press has ended without a release in the game: see <see cref="WasLost"/>.</summary>
    public static void KeyLost(Key key) => waiting.Enqueue(new(InputKind.KeyLost, Number: (int)key));

    /// <summary>Reports that a held key repeats.</summary>
    public static void KeyRepeat(Key key) => waiting.Enqueue(new(InputKind.KeyRepeat, Number: (int)key));

    /// <summary>Reports a typed character.</summary>
    public static void Type(Rune letter) => waiting.Enqueue(new(InputKind.Type, Number: letter.Value));

    /// <summary>
    /// Applies the events reported since the last frame, but stops after a press or release of a mouse button.
    /// A click quicker than a frame is thus spread over two frames, with the pointer where it was each time. A
    /// modifier such as Ctrl is not released in the frame in which another key was pressed with it. If events come
    /// faster than frames, the oldest are applied at once: otherwise the game would lag behind the player's hands.
    /// Typed text always has a frame without keys and clicks that could move the cursor or the focus, or a letter typed
    /// before Tab would land in the next text field.
    /// </summary>
    internal static void Update()
    {
        Forget();
        if (!Game.IsWindowFocused) ExpectReturn();
        while (waiting.TryPeek(out var next) && !SeparatesText(next) && !(next.EndsChord && struck.Count > 0))
        {
            Take(waiting.Dequeue());
            if (next.IsButton && waiting.Count(static later => later.IsButton) <= MaxWaiting) break;
        }
    }

    /// <summary>Uses up the press of a key: it has no further effect in this frame. Called when a window opens or closes by it, or the next window would react as well.</summary>
    public static void Consume(Key key) => wentDown.Remove(key);

    /// <summary>
    /// Whether the press of a key in this frame belongs to a double press, or to a quick series, that began before a window opened. It was
    /// meant for what the player saw then.
    /// </summary>
    /// <param name="openedAt">Real time in seconds at which the window opened.</param>
    public static bool IsMeantForFormerWindow(Key key, double openedAt) => MisclickGuard.IsMeantForFormerWindow(key, openedAt);

    /// <summary>
    /// Drops the presses of mouse buttons that wait for a later frame. Called when the layout changes, because the player has aimed them at the
    /// former one. Their releases may stay, since a release without a press has no effect.
    /// </summary>
    internal static void DropWaitingPresses()
    {
        for (var count = waiting.Count; count > 0; count--)
        {
            var next = waiting.Dequeue();
            if (next.Kind != InputKind.KeyDown || !next.IsButton) waiting.Enqueue(next);
        }
    }

    /// <summary>Makes the game ignore the click that brings the player back, if it comes in this frame. The next click counts again.</summary>
    internal static void IgnoreReturn()
    {
        if (!wentDown.Any(Keys.IsMouseButton)) return;
        returnsUntil = 0;
        down.ExceptWith(wentDown.Where(Keys.IsMouseButton));
        wentDown.RemoveWhere(Keys.IsMouseButton);
    }

    /// <summary>
    /// Reports that the game has gained or lost the focus. A loss unlocks the pointer and ends all presses, since another window
    /// may get their release.
    /// </summary>
    internal static void Focus(bool focused)
    {
        HasFocus = focused;
        IsLocked &= focused;
        if (focused)
        {
            // The last frame's click has closed an ad. The second half of a double click may follow.
            if (WentUp(Key.MouseLeft)) ExpectReturn();
            return;
        }
        var pressed = waiting.Where(static next => next.Kind == InputKind.KeyDown).Select(static next => (Key)next.Number).Union(down);
        foreach (var key in pressed.ToArray()) KeyLost(key);
    }

    internal static void Reset()
    {
        Forget();
        waiting.Clear();
        down.Clear();
        Pointer = Vector2.Zero;
        HasFocus = true;
        wantsLock = false;
        IsLocked = false;
        returnsUntil = 0;
    }

    /// <summary>Whether an event must wait, because it types text after a press that may move the cursor, or is such a press after typed text.</summary>
    static bool SeparatesText(InputEvent next) =>
        next.Kind == InputKind.Type ? struck.Any(Keys.MovesCursor)
        : next.Kind is InputKind.KeyDown or InputKind.KeyRepeat && TypedText != "" && ((Key)next.Number).MovesCursor();

    static void ExpectReturn()
    {
        if (Clock.PausesWithoutFocus) returnsUntil = Clock.RealTime + LongestReturn;
    }

    static void Forget()
    {
        wentDown.Clear();
        wentUp.Clear();
        lost.Clear();
        struck.Clear();
        path.Clear();
        Wheel = MouseDelta = Vector2.Zero;
        TypedText = "";
    }

    static void Take(InputEvent next)
    {
        var key = (Key)next.Number;
        switch (next.Kind)
        {
            case InputKind.Move: path.Add(Pointer = next.Vector); break;
            case InputKind.MoveMouse when IsLocked || !wantsLock: MouseDelta += next.Vector; break;
            case InputKind.Scroll: Wheel += next.Vector; break;
            case InputKind.Type: TypedText += new Rune(next.Number); break;
            case InputKind.KeyRepeat: struck.Add(key); break;
            case InputKind.KeyUp when down.Remove(key): wentUp.Add(key); break;
            case InputKind.KeyLost when down.Remove(key): lost.Add(key); break;
            // A key was struck just before the focus went. It must not act on what the game has opened since, such as a menu.
            case InputKind.KeyDown when !key.IsMouseButton() && !Game.IsWindowFocused: break;
            // The click that locks the pointer again after a loss of focus doesn't count as a click in the game.
            case InputKind.KeyDown when key.IsMouseButton() && wantsLock && !IsLocked && !Game.IsCovered: (IsLocked, returnsUntil) = (true, 0); break;
            case InputKind.KeyDown when down.Add(key):
                wentDown.Add(key);
                if (!key.IsMouseButton()) struck.Add(key);
                break;
        }
    }
}

enum InputKind { Move, MoveMouse, Scroll, KeyDown, KeyUp, KeyLost, KeyRepeat, Type }

/// <summary>A reported input event. Which values it uses depends on its kind: a position or movement, or the number of a key or character.</summary>
readonly record struct InputEvent(InputKind Kind, Vector2 Vector = default, int Number = 0)
{
    /// <summary>Whether the event presses or releases a mouse button.</summary>
    internal bool IsButton => Kind is InputKind.KeyDown or InputKind.KeyUp or InputKind.KeyLost && ((Key)Number).IsMouseButton();

    /// <summary>Whether the event releases a modifier key, such as Ctrl.</summary>
    internal bool EndsChord => Kind == InputKind.KeyUp && ((Key)Number).IsModifier();
}
