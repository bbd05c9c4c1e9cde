namespace Vrex;

/// <summary>An on-screen button that acts as a button of the input service. It counts as held while a finger rests on it.</summary>
public class UIButtonInput : UIButtonBase
{
    /// <summary>Button of the input service that is pressed.</summary>
    public ButtonKey buttonKey = ButtonKey.None;

    /// <summary>Source of the pointer events. If null, the one on the same object.</summary>
    public PointerSignals? trigger;

    bool pressed;

    public void OnDown(PointerEvent pointer)
    {
        pressed = true;
        Send(ButtonMode.Down);
    }

    public void OnUp(PointerEvent pointer) => End(InputState.WasLost(Key.MouseLeft) ? ButtonMode.Lost : ButtonMode.Up);

    protected override void Init()
    {
        base.Init();
        trigger ??= Object.GetOrAdd<PointerSignals>();
        trigger.Down.Add(OnDown);
        trigger.Up.Add(OnUp);
    }

    protected override void OnFrame()
    {
        if (pressed) Send(ButtonMode.Press);
    }

    /// <summary>Ends the press if the button disappears while it is held.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        End(ButtonMode.Lost);
    }

    void End(ButtonMode how)
    {
        if (!pressed) return;
        pressed = false;
        Send(how);
    }

    void Send(ButtonMode mode) => ExtensionsBase.Event(StaticType.Input, Message.Button, buttonKey, mode);
}
