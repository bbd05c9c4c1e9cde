namespace Vrex;

/// <summary>Announces an audio source of the scene and what it is for.</summary>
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

/// <summary>Offers its audio source to those who listen.</summary>
public interface IItemAudioSource : ISender
{
    AudioSourceType Type { get; }
    SoundSource? Audio { get; }
}
