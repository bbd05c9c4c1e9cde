namespace Vrex;

/// <summary>A button on the screen that stands for one of the input service, held as long as the finger rests on it.</summary>
public class UIButtonInput : UIButtonBase
{
    public ButtonKey buttonKey = ButtonKey.None;

    /// <summary>The one beside this component, if nothing is said.</summary>
    public PointerSignals? trigger;

    bool pressed;

    public void OnDown(PointerEvent pointer)
    {
        pressed = true;
        Send(ButtonMode.Down);
    }

    public void OnUp(PointerEvent pointer) => Release();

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

    /// <summary>A button that vanishes under the finger is let go.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        Release();
    }

    void Release()
    {
        if (!pressed) return;
        pressed = false;
        Send(ButtonMode.Up);
    }

    void Send(ButtonMode mode) => ExtensionsBase.Event(StaticType.Input, Message.Button, buttonKey, mode);
}
