namespace Vrex;

/// <summary>Lets an object play the events of a container.</summary>
public class SoundEventsContainerMono : MonoBehaviourBase
{
    public SoundEventBase? container;

    public SoundSource? Play(params object?[] parameters) => container?.Play(parameters);
}
