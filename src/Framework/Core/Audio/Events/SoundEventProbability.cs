namespace Vrex;

/// <summary>Plays the next event only sometimes.</summary>
public class SoundEventProbability : SoundEventSimple
{
    public float probability = 1;

    public override SoundSource? Play(params object?[] parameters) =>
        Random.Shared.NextSingle() < probability ? base.Play(parameters) : null;
}
