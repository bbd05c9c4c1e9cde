namespace Vrex;

/// <summary>Plays the sound in another group of the mixer.</summary>
public class SoundEventMixer : SoundEventSimple
{
    public string audioMixerGroup = "effects";

    protected override void Change(SoundSource source, object?[] parameters) => source.Group = audioMixerGroup;
}
