namespace Vrex;

/// <summary>The sounds of one occasion, of which each time another one is heard.</summary>
public class SoundPositioner
{
    public EffectTarget target;
    public List<int> randomSounds = [];

    /// <summary>So many plays in a row all differ.</summary>
    public int uniqueRandomElementsCount = 1;

    /// <summary>Seconds from the occasion to the sound.</summary>
    public float delay;

    /// <summary>Within so many seconds after an occasion, or after the start of the game, no other one counts.</summary>
    public float offset = 0.25f;
    public float probability = 1;

    readonly List<int> denySounds = [];
    double lastTime;

    internal void Play(ISounds sounds, Vector3 position)
    {
        if (Clock.Time - lastTime < offset) return;
        lastTime = Clock.Time;
        if (GameRandom.Source.NextSingle() < probability) sounds.Play(randomSounds.RandomElement(denySounds, uniqueRandomElementsCount), position);
    }
}
