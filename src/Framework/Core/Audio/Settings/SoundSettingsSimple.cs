namespace Vrex;

/// <summary>Sounds that an object plays on events such as a shot or a hit.</summary>
public class SoundSettingsSimple : DescribedBehaviour, ISoundSettings
{
    public List<SoundPositioner> selectors = [];

    public void Play(EffectTarget target) => Play(target, Transform.Position);

    public void Play(EffectTarget target, Vector3 position)
    {
        foreach (var selector in selectors)
        {
            if (selector.target != target) continue;
            if (selector.delay > 0) StartRoutine(PlayLater(selector, position));
            else Play(selector, position);
        }
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SoundRequest) Play(parameters.Get<EffectTarget>(0));
    }

    IEnumerator<Wait> PlayLater(SoundPositioner selector, Vector3 position)
    {
        yield return Wait.Seconds(selector.delay);
        Play(selector, position);
    }

    static void Play(SoundPositioner selector, Vector3 position)
    {
        if (Sounds is { } sounds) selector.Play(sounds, position);
    }
}

/// <summary>Plays the sounds of an object.</summary>
public interface ISoundSettings : ISubscriber
{
    /// <summary>Plays the sound for an event at the object's position.</summary>
    void Play(EffectTarget target);

    /// <summary>Plays the sound for an event at a position in the world.</summary>
    void Play(EffectTarget target, Vector3 position);
}
