namespace Vrex;

/// <summary>Zooms while the second fire button is held. For cameras without a scope of their own.</summary>
public class ScopeKey : DescribedBehaviour, ISubscriber
{
    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Button && parameters.Get<ButtonKey>(0) == ButtonKey.Fire2 && parameters.Get<ButtonMode>(0) is not ButtonMode.Press and var mode)
            UI?.Event(Message.Zoom, mode == ButtonMode.Down);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.Input, this);
}
