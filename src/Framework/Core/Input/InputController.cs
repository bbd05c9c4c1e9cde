namespace Vrex;

/// <summary>Reads the player's input and sends it to subscribers every frame: buttons, axes and the point aimed at.</summary>
public class InputController : StaticBehaviour, IInput
{
    const int MostSmoothSteps = 20;

    /// <summary>Whether all input is logged.</summary>
    public bool debug;

    /// <summary>Buttons to read. "controls.json" assigns keys to their names.</summary>
    public ButtonKey[] buttonsEnums = [];

    /// <summary>Axes to read. "controls.json" assigns keys and mouse movements to their names.</summary>
    public Axis[] axisesEnums = [];

    /// <summary>Whether all axes are sent in one message. Otherwise each has its own.</summary>
    public bool axisAsDictionary;

    /// <summary>Whether dragging the pointer over the world moves the player like a joystick.</summary>
    public bool pointerStick;

    /// <summary>Whether the point that the main camera aims at is sent during battles.</summary>
    public bool sendAimer = true;

    public bool smoothMouseMove = true;

    /// <summary>Number of frames over which mouse movements are smoothed.</summary>
    public int mouseLookSmoothSteps = 10;

    /// <summary>Share of its weight that a mouse movement keeps after 1/60 of a second, 0 to 1. Lower values smooth less.</summary>
    public float mouseLookSmoothWeight = 0.5f;

    readonly List<Vector2> mouseLookSmoothBuffer = [];
    readonly Dictionary<int, float> resultDictionary = [];

    /// <summary>Buttons whose press has been sent and whose end has not. Other presses, such as those for a notice, are ignored to their end.</summary>
    readonly HashSet<ButtonKey> held = [];

    // Messages are reused while their content stays the same, so that frames without new input allocate no memory.
    readonly Dictionary<(ButtonKey, ButtonMode), object?[]> buttonMessages = [];
    readonly Dictionary<Axis, object?[]> axisMessages = [];
    object?[] mapMessage = [], aimMessage = [];

    Vector2 currentMouseLook;
    long lastMouseLookFrame = -1;

    public override StaticType StaticType => StaticType.Input;
    public VirtualJoystick Joystick { get; } = new();

    /// <summary>
    /// Whether a window has taken over mouse and keys. Axes are then 0 and new key presses are ignored. A key pressed before is
    /// reported as lost when it comes up.
    /// </summary>
    public bool Muted { get; set; }

    /// <summary>Duration of this frame, in units of 1/60 of a second.</summary>
    public static float Delta => Clock.Delta / Touch.UsualFrame;

    public void AddButtons(params ButtonKey[] buttons) => buttonsEnums = buttons;
    public void AddAxises(params Axis[] axises) => axisesEnums = axises;

    /// <summary>Presses a button. For on-screen buttons.</summary>
    /// <param name="index">Position of the button in <see cref="buttonsEnums"/>.</param>
    public void ButtonDown(int index) => Send(buttonsEnums[index], ButtonMode.Down);

    /// <summary>Releases a button. For on-screen buttons.</summary>
    /// <param name="index">Position of the button in <see cref="buttonsEnums"/>.</param>
    public void ButtonUp(int index) => Send(buttonsEnums[index], ButtonMode.Up);

    /// <summary>Returns the mouse movement, smoothed over the last frames. Further calls in the same frame return the same result.</summary>
    public virtual Vector2 GetSmoothLook(float x, float y)
    {
        if (lastMouseLookFrame == Clock.Frame) return currentMouseLook;
        lastMouseLookFrame = Clock.Frame;
        mouseLookSmoothSteps = Math.Clamp(mouseLookSmoothSteps, 1, MostSmoothSteps);
        mouseLookSmoothWeight = Math.Clamp(mouseLookSmoothWeight, 0, 1);
        while (mouseLookSmoothBuffer.Count > mouseLookSmoothSteps) mouseLookSmoothBuffer.RemoveAt(0);
        mouseLookSmoothBuffer.Add(new Vector2(x, y) * Clock.Scale);

        var sum = Vector2.Zero;
        var total = 0f;
        var weight = 1f;
        for (var i = mouseLookSmoothBuffer.Count - 1; i > 0; i--)
        {
            sum += mouseLookSmoothBuffer[i] * weight;
            total += weight;
            weight *= MathF.Pow(mouseLookSmoothWeight, Delta);
        }
        return currentMouseLook = sum / Math.Max(1, total);
    }

    protected override void OnFrame()
    {
        foreach (var button in buttonsEnums) Poll(button);
        if (axisesEnums.Length > 0) SendAxes();
        if (sendAimer && ISceneManager.IsBattleRunning && MainCamera is { } camera) SendAim(camera.PointFromCamera);
    }

    void Poll(ButtonKey button)
    {
        var name = Enum.GetName(button)!;
        // With the free pointer, the player clicks buttons.
        var isClick = button is ButtonKey.Fire1 or ButtonKey.Fire2 && ICursorController.IsPointerInUse;
        if (!Muted && !isClick && InputActions.WentDown(name))
        {
            held.Add(button);
            Send(button, ButtonMode.Down);
        }
        if (!held.Contains(button)) return;
        if (!InputActions.IsDown(name))
        {
            held.Remove(button);
            Send(button, InputActions.WentUp(name) && !Muted ? ButtonMode.Up : ButtonMode.Lost);
        }
        else if (!Muted) Send(button, ButtonMode.Press);
    }

    void Send(ButtonKey button, ButtonMode mode)
    {
        if (debug) Log.Info($"{Object.Name} ButtonsUpdate: {button}; {mode}", this);
        if (!buttonMessages.TryGetValue((button, mode), out var message)) buttonMessages[(button, mode)] = message = [button, mode];
        Event(Message.Button, message);
    }

    void SendAxes()
    {
        if (pointerStick) Joystick.Update();
        foreach (var axis in axisesEnums)
        {
            var value = Muted ? 0 : Read(axis);
            if (debug) Log.Info($"Send axis: {axis}=>{value}", this);
            if (axisAsDictionary) resultDictionary[(int)axis] = value;
            else Send(axis, value);
        }
        if (axisAsDictionary) Event(Message.Axis, mapMessage is [] ? mapMessage = [resultDictionary] : mapMessage);
    }

    void Send(Axis axis, float value)
    {
        if (!axisMessages.TryGetValue(axis, out var message) || message.GetAxis(axis) != value) axisMessages[axis] = message = [axis, value];
        Event(Message.Axis, message);
    }

    void SendAim(Vector3 point) => Event(Message.Aiming, aimMessage is [Vector3 last] && last == point ? aimMessage : aimMessage = [point]);

    float Read(Axis axis) => axis switch
    {
        Axis.Horizontal => Stronger(InputActions.Axis(nameof(Axis.Horizontal)), Joystick.Deflection.X),
        Axis.Vertical => Stronger(InputActions.Axis(nameof(Axis.Vertical)), Joystick.Deflection.Y),
        Axis.Mouse_X when smoothMouseMove => SmoothLook.X,
        Axis.Mouse_Y when smoothMouseMove => SmoothLook.Y,
        _ => InputActions.Axis(Enum.GetName(axis)!),
    };

    Vector2 SmoothLook => GetSmoothLook(InputActions.RawAxis(nameof(Axis.Mouse_X)), InputActions.RawAxis(nameof(Axis.Mouse_Y)));
    static float Stronger(float keys, float stick) => Math.Abs(keys) > Math.Abs(stick) ? keys : stick;
}

/// <summary>Reads the player's input. Sends <see cref="Message.Button"/>, <see cref="Message.Axis"/> and <see cref="Message.Aiming"/>.</summary>
public interface IInput : IStatic;
