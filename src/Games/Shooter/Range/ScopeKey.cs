namespace Vrex;

/// <summary>Zooms for as long as the second fire button is held, for a camera that has no scope of its own.</summary>
public class ScopeKey : DescribedBehaviour, ISubscriber
{
    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Button && parameters.Get<ButtonKey>(0) == ButtonKey.Fire2 && parameters.Get<ButtonMode>(0) is not ButtonMode.Press and var mode)
            UI?.Event(Message.Zoom, mode == ButtonMode.Down);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.Input, this);
}
