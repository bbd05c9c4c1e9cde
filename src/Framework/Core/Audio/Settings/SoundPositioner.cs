namespace Vrex;

/// <summary>Sounds for one event of an object, such as a hit. A random one is played each time.</summary>
public class SoundPositioner
{
    /// <summary>Event that plays the sounds.</summary>
    public EffectTarget target;

    /// <summary>Ids of the sounds.</summary>
    public List<int> randomSounds = [];

    /// <summary>Number of consecutive plays that all differ.</summary>
    public int uniqueRandomElementsCount = 1;

    /// <summary>Delay before the sound in seconds.</summary>
    public float delay;

    /// <summary>Shortest time between two sounds, and from the start of the game to the first one, in seconds.</summary>
    public float offset = 0.25f;

    /// <summary>Probability that an event plays a sound, 0 to 1.</summary>
    public float probability = 1;

    /// <summary>Sounds played last. They are not drawn again yet.</summary>
    readonly List<int> denySounds = [];
    double lastTime;

    internal void Play(ISounds sounds, Vector3 position)
    {
        if (Clock.Time - lastTime < offset) return;
        lastTime = Clock.Time;
        if (GameRandom.Effects.NextSingle() < probability) sounds.Play(randomSounds.RandomElement(denySounds, uniqueRandomElementsCount), position);
    }
}
