namespace Vrex;

/// <summary>Offers its audio source to those who listen.</summary>
public interface IItemAudioSource : ISender
{
    AudioSourceType Type { get; }
    SoundSource? Audio { get; }
}
