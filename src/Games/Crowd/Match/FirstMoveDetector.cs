namespace Vrex.CROWD;

/// <summary>Remembers whether the player has started to steer.</summary>
public class FirstMoveDetector : DescribedBehaviour, ISubscriber
{
    public bool HasMoved { get; private set; }

    public void Reset() => HasMoved = false;
    public void Reaction(Message message, object?[] parameters) => HasMoved |= message == Message.Axis && parameters.IsSteering();

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.Input, this);
}
