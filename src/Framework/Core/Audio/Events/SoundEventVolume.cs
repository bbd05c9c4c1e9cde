namespace Vrex;

/// <summary>Plays the sound a little louder or softer each time.</summary>
public class SoundEventVolume : SoundEventSimple
{
    public MinMaxRandomize volume = new(0.9f, 1);

    protected override void Change(SoundSource source, object?[] parameters) => source.Volume = volume.Random;
}
