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

    /// <summary>In pixels from the window's lower left corner.</summary>
    public static Vector2 Pointer { get; private set; }

    public static bool IsPressed { get; private set; }

    /// <summary>Notches that the wheel turned in this frame; up and right count as more.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>The letters typed in this frame.</summary>
    public static string Typed { get; private set; } = "";

    public static bool IsDown(Key key) => down.Contains(key);
    public static bool WentDown(Key key) => wentDown.Contains(key);
    public static bool WentUp(Key key) => wentUp.Contains(key);

    /// <summary>Went down, or repeats because it is held, as a text field wants it.</summary>
    public static bool IsStruck(Key key) => struck.Contains(key);

    /// <summary>All keys that are struck in this frame.</summary>
    public static IReadOnlyCollection<Key> Struck => struck;

    public static void Move(Vector2 pointer) => waiting.Enqueue(new(InputKind.Move, pointer));
    public static void Press() => waiting.Enqueue(new(InputKind.Press));
    public static void Release() => waiting.Enqueue(new(InputKind.Release));
    public static void Scroll(Vector2 notches) => waiting.Enqueue(new(InputKind.Scroll, notches));
    public static void KeyDown(Key key) => waiting.Enqueue(new(InputKind.KeyDown, Number: (int)key));
    public static void KeyUp(Key key) => waiting.Enqueue(new(InputKind.KeyUp, Number: (int)key));
    public static void KeyRepeat(Key key) => waiting.Enqueue(new(InputKind.KeyRepeat, Number: (int)key));
    public static void Type(Rune letter) => waiting.Enqueue(new(InputKind.Type, Number: letter.Value));

    /// <summary>
    /// Takes in what happened since the last frame, but only up to a press or release: a click that is quicker than
    /// a frame is seen as two, and each with the pointer where it was.
    /// </summary>
    internal static void Update()
    {
        Forget();
        while (waiting.TryDequeue(out var next))
        {
            Take(next);
            if (next.IsButton) break;
        }
    }

    internal static void Reset()
    {
        Forget();
        waiting.Clear();
        down.Clear();
        IsPressed = false;
    }

    static void Forget()
    {
        wentDown.Clear();
        wentUp.Clear();
        struck.Clear();
        Wheel = Vector2.Zero;
        Typed = "";
    }

    static void Take(InputEvent next)
    {
        var key = (Key)next.Number;
        switch (next.Kind)
        {
            case InputKind.Move: Pointer = next.Vector; break;
            case InputKind.Press: IsPressed = true; break;
            case InputKind.Release: IsPressed = false; break;
            case InputKind.Scroll: Wheel += next.Vector; break;
            case InputKind.Type: Typed += new Rune(next.Number); break;
            case InputKind.KeyRepeat: struck.Add(key); break;
            case InputKind.KeyUp when down.Remove(key): wentUp.Add(key); break;
            case InputKind.KeyDown when down.Add(key):
                wentDown.Add(key);
                struck.Add(key);
                break;
        }
    }
}

enum InputKind { Move, Press, Release, Scroll, KeyDown, KeyUp, KeyRepeat, Type }

/// <summary>One thing that the player did: with the pointer, or with a key or letter by its number.</summary>
readonly record struct InputEvent(InputKind Kind, Vector2 Vector = default, int Number = 0)
{
    internal bool IsButton => Kind is InputKind.Press or InputKind.Release;
}
