namespace Engine;

/// <summary>
/// Buttons and axes by their purpose, such as "Fire1" or "Horizontal", as the content file "controls.json"
/// assigns them to keys and the mouse. The game gets no keys while the player types into a text field.
/// </summary>
public static class InputActions
{
    const string File = "controls";

    static Bindings? bindings;

    static InputActions() => Game.Resetting += () => bindings = null;

    /// <summary>Whether any key of this button is held down.</summary>
    public static bool IsDown(string button) => AnyIsDown(KeysOf(button));

    /// <summary>Whether the button was pressed in this frame: one of its keys went down while no other was held.</summary>
    public static bool WentDown(string button)
    {
        var went = false;
        foreach (var key in KeysOf(button))
            if (InputState.WentDown(key)) went |= IsForGame(key);
            else if (InputState.IsDown(key) || InputState.WentUp(key) || InputState.WasLost(key)) return false;
        return went;
    }

    /// <summary>Whether the player has released the button in this frame: he has let go of its last held key.</summary>
    public static bool WentUp(string button) =>
        Array.Exists(KeysOf(button), InputState.WentUp) && !Array.Exists(KeysOf(button), InputState.IsDown);

    /// <summary>Value of an axis. For keys, it moves gradually between -1 and 1. For the mouse, it is the movement in this frame times the axis' scale.</summary>
    public static float Axis(string axis) => AxisOf(axis).Value;

    /// <summary>Value of an axis in which keys count at once as -1, 0 or 1, without gradual change.</summary>
    public static float RawAxis(string axis) => AxisOf(axis).Raw;

    /// <summary>Reads "controls.json" now instead of at the first query.</summary>
    public static void Load() => _ = Bound;

    /// <summary>Moves the values of all axes towards those of their keys.</summary>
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

    /// <summary>Contents of "controls.json": the keys of each button and the settings of each axis.</summary>
    sealed class Bindings
    {
        public Dictionary<string, Key[]> buttons = [];
        public Dictionary<string, AxisBinding> axes = [];
    }

    /// <summary>Settings and current value of one axis.</summary>
    sealed class AxisBinding
    {
        float glided;

        /// <summary>Keys that pull the axis towards -1.</summary>
        public Key[] Less { get; set; } = [];

        /// <summary>Keys that pull the axis towards 1.</summary>
        public Key[] More { get; set; } = [];

        /// <summary>Seconds that the keys take to move the axis from 0 to 1 or back. 0 means at once.</summary>
        public float Seconds { get; set; }

        /// <summary>The part of the mouse that moves the axis.</summary>
        public MouseAxis Mouse { get; set; }

        /// <summary>Factor for the mouse movement in pixels, or for the notches of its wheel.</summary>
        public float Scale { get; set; } = 1;

        /// <summary>Value of the axis. The part that comes from keys changes gradually.</summary>
        internal float Value => (Seconds > 0 ? glided : OfKeys) + OfMouse;

        /// <summary>Value of the axis in which keys count at once.</summary>
        internal float Raw => OfKeys + OfMouse;

        float OfKeys => (AnyIsDown(More) ? 1 : 0) - (AnyIsDown(Less) ? 1 : 0);

        float OfMouse => Scale * Mouse switch
        {
            MouseAxis.X => InputState.MouseDelta.X,
            MouseAxis.Y => InputState.MouseDelta.Y,
            MouseAxis.Wheel => InputState.Wheel.Y,
            _ => 0,
        };

        /// <summary>Moves the value towards that of the keys. On a change of direction, it starts again from 0 instead of slowing down first.</summary>
        internal void Glide(float passed)
        {
            if (Seconds <= 0) return;
            var goal = OfKeys;
            if (goal * glided < 0) glided = 0;
            glided += Math.Clamp(goal - glided, -passed / Seconds, passed / Seconds);
        }
    }
}
