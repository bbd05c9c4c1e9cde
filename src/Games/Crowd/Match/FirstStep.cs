namespace Vrex.CROWD;

/// <summary>Hears when the player begins to steer.</summary>
public class FirstStep : DescribedBehaviour, ISubscriber
{
    public bool IsTaken { get; private set; }

    public void Await() => IsTaken = false;
    public void Reaction(Message message, object?[] parameters) => IsTaken |= message == Message.Axis && parameters.Steer();

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.Input, this);
    protected override void OnDestroyed() => ExtensionsBase.RemoveSubscriber(StaticType.Input, this);
}
