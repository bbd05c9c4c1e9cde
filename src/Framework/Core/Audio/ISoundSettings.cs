namespace Vrex;

/// <summary>Knows what an object sounds like on each occasion.</summary>
public interface ISoundSettings : ISubscriber
{
    void Play(EffectTarget target);
    void Play(EffectTarget target, Vector3 position);
}
