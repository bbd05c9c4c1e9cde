namespace Vrex;

/// <summary>Sends its sound source to subscribers on the first frame, with the purpose of the source.</summary>
public class ItemAudioSource : SenderBehaviour, IItemAudioSource
{
    public AudioSourceType Type { get; set; } = AudioSourceType.None;
    public SoundSource? audioSource;

    public SoundSource? Audio => audioSource;

    public override string Description
    {
        get => $"[ItemAudioSource] {Object.Name}";
        set { }
    }

    protected override void OnFirstFrame() => Event(Message.SetAudioSource, audioSource, Type, this);
}

/// <summary>A component that provides a sound source.</summary>
public interface IItemAudioSource : ISender
{
    AudioSourceType Type { get; }
    SoundSource? Audio { get; }
}
