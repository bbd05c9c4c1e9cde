namespace Vrex;

/// <summary>What an object sounds like on each occasion.</summary>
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

/// <summary>Knows what an object sounds like on each occasion.</summary>
public interface ISoundSettings : ISubscriber
{
    void Play(EffectTarget target);
    void Play(EffectTarget target, Vector3 position);
}
