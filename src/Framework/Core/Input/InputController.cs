namespace Vrex;

/// <summary>Tells everyone who subscribed which buttons go down, are held and go up.</summary>
public class InputController : StaticBehaviour
{
    /// <summary>The buttons that stand behind the keys.</summary>
    public Dictionary<Key, ButtonKey> keys = [];

    public override StaticType StaticType => StaticType.Input;

    protected override void OnFrame()
    {
        var isWriting = TextInput.Focused != null || Overlay.Focused != null;
        foreach (var (key, button) in keys)
        {
            if (InputState.WentDown(key) && !isWriting) Event(Message.Button, button, ButtonMode.Down);
            if (InputState.IsDown(key) && !isWriting) Event(Message.Button, button, ButtonMode.Press);
            if (InputState.WentUp(key)) Event(Message.Button, button, ButtonMode.Up);
        }
    }
}
