namespace Vrex;

/// <summary>Continuous sounds of an object that follow a number, such as the noise of an engine.</summary>
public class SoundSettingsContinuous : DescribedBehaviour, ISoundSettings
{
    public List<SoundContinuous> sounds = [];

    readonly Dictionary<SoundContinuousType, float> values = [];

    /// <summary>Adapts the sounds of this type to a new number.</summary>
    public void Play(float value, SoundContinuousType type)
    {
        if (values.TryGetValue(type, out var known) && known == value) return;
        values[type] = value;
        foreach (var sound in sounds)
            if (sound.type == type) sound.Check(value, this);
    }

    /// <summary>Does nothing: single events such as hits have no continuous sound.</summary>
    public void Play(EffectTarget target) { }
    public void Play(EffectTarget target, Vector3 position) { }
    public void Reaction(Message message, object?[] parameters) { }
}
