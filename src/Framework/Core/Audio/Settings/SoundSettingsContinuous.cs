namespace Vrex;

/// <summary>Sounds of an object that go on and follow a number, such as those of a motor.</summary>
public class SoundSettingsContinuous : DescribedBehaviour, ISoundSettings
{
    public List<SoundContinuous> sounds = [];

    readonly Dictionary<SoundContinuousType, float> values = [];

    public void Play(float value, SoundContinuousType type)
    {
        if (values.TryGetValue(type, out var known) && known == value) return;
        values[type] = value;
        foreach (var sound in sounds)
            if (sound.type == type) sound.Check(value, this);
    }

    /// <summary>Single occasions are not heard here.</summary>
    public void Play(EffectTarget target) { }
    public void Play(EffectTarget target, Vector3 position) { }
    public void Reaction(Message message, object?[] parameters) { }
}
