namespace Engine;

/// <summary>
/// Keys and the mouse by what they are for, as the content file "controls" names them. While the player writes a text,
/// the keyboard is not meant for the game.
/// </summary>
public static class InputActions
{
    const string File = "controls";

    static Bindings? bindings;

    static InputActions() => Game.Resetting += () => bindings = null;

    /// <summary>Any of its keys is down.</summary>
    public static bool IsDown(string button) => AnyIsDown(KeysOf(button));

    /// <summary>The first of its keys went down in this frame.</summary>
    public static bool WentDown(string button)
    {
        var went = false;
        foreach (var key in KeysOf(button))
            if (InputState.WentDown(key)) went |= IsForGame(key);
            else if (InputState.IsDown(key) || InputState.WentUp(key)) return false;
        return went;
    }

    /// <summary>The last of its keys went up in this frame.</summary>
    public static bool WentUp(string button)
    {
        var went = false;
        foreach (var key in KeysOf(button))
            if (InputState.IsDown(key)) return false;
            else went |= InputState.WentUp(key);
        return went;
    }

    /// <summary>Of keys, from -1 to 1 and gliding there in the axis' time; of the mouse, its way in this frame.</summary>
    public static float Axis(string axis) => AxisOf(axis).Value;

    /// <summary>The same without gliding.</summary>
    public static float RawAxis(string axis) => AxisOf(axis).Raw;

    /// <summary>Reads the file now, and not at the first question.</summary>
    public static void Load() => _ = Bound;

    internal static void Update()
    {
        if (bindings == null) return;
        foreach (var axis in bindings.axes.Values) axis.Glide(Clock.RealDelta);
    }

    static Bindings Bound => bindings ??= Resources.Load<ContentData>(File)?.Read<Bindings>() ?? new();

    static Key[] KeysOf(string button) =>
        Bound.buttons.GetValueOrDefault(button) ?? (Bound.buttons[button] = Missing<Key[]>("button", button, []));

    static AxisBinding AxisOf(string axis) =>
        Bound.axes.GetValueOrDefault(axis) ?? (Bound.axes[axis] = Missing<AxisBinding>("axis", axis, new()));

    static T Missing<T>(string kind, string name, T instead)
    {
        Log.Error($"{File}.json: there is no {kind} \"{name}\".");
        return instead;
    }

    static bool AnyIsDown(Key[] keys)
    {
        foreach (var key in keys)
            if (InputState.IsDown(key) && IsForGame(key)) return true;
        return false;
    }

    static bool IsForGame(Key key) => key.IsMouseButton() || (TextInput.Focused == null && DebugGui.Focused == null);

    enum MouseAxis { None, X, Y, Wheel }

    sealed class Bindings
    {
        public Dictionary<string, Key[]> buttons = [];
        public Dictionary<string, AxisBinding> axes = [];
    }

    sealed class AxisBinding
    {
        float glided;

        public Key[] Less { get; set; } = [];
        public Key[] More { get; set; } = [];

        /// <summary>How long the keys take from 0 to 1, and back.</summary>
        public float Seconds { get; set; }

        public MouseAxis Mouse { get; set; }

        /// <summary>What a pixel of the mouse or a notch of its wheel counts.</summary>
        public float Scale { get; set; } = 1;

        internal float Value => (Seconds > 0 ? glided : OfKeys) + OfMouse;
        internal float Raw => OfKeys + OfMouse;

        float OfKeys => (AnyIsDown(More) ? 1 : 0) - (AnyIsDown(Less) ? 1 : 0);

        float OfMouse => Scale * Mouse switch
        {
            MouseAxis.X => InputState.MouseDelta.X,
            MouseAxis.Y => InputState.MouseDelta.Y,
            MouseAxis.Wheel => InputState.Wheel.Y,
            _ => 0,
        };

        /// <summary>Whoever turns round does not have to slow down first.</summary>
        internal void Glide(float passed)
        {
            if (Seconds <= 0) return;
            var goal = OfKeys;
            if (goal * glided < 0) glided = 0;
            glided += Math.Clamp(goal - glided, -passed / Seconds, passed / Seconds);
        }
    }
}
