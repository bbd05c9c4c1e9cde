namespace Vrex;

/// <summary>Plays the sound a little higher or lower each time.</summary>
public class SoundEventRandomPitch : SoundEventSimple
{
    public MinMaxRandomize pitch = new(0.95f, 1.05f);

    protected override void Change(SoundSource source, object?[] parameters) => source.Pitch = pitch.Random;
}
