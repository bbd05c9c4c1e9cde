namespace Vrex;

/// <summary>Announces an audio source of the scene and what it is for.</summary>
public class ItemAudioSource : MonoBehaviourBase, IItemAudioSource
{
    public AudioSourceType type = AudioSourceType.None;
    public SoundSource? audioSource;

    readonly SubscriberList subscribers = new();

    public AudioSourceType Type => type;
    public SoundSource? Audio => audioSource;
    public IReadOnlyList<ISubscriber> Subscribers => subscribers.Present;

    public string Description
    {
        get => $"[ItemAudioSource] {Object.Name}";
        set { }
    }

    public void AddSubscriber(ISubscriber subscriber) => subscribers.Add(subscriber);
    public void RemoveSubscriber(ISubscriber subscriber) => subscribers.Remove(subscriber);
    public void Event(Message message, params object?[] parameters) => subscribers.Send(message, parameters);

    protected override void OnFirstFrame() => Event(Message.SetAudioSource, audioSource, type, this);
}

/// <summary>Offers its audio source to those who listen.</summary>
public interface IItemAudioSource : ISender
{
    AudioSourceType Type { get; }
    SoundSource? Audio { get; }
}
