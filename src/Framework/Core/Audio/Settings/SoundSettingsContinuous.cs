namespace Vrex;

/// <summary>Continuous sounds of an object that change with a value, such as the noise of an engine with its speed.</summary>
public class SoundSettingsContinuous : DescribedBehaviour, ISoundSettings
{
    public List<SoundContinuous> sounds = [];

    readonly Dictionary<SoundContinuousType, float> values = [];

    /// <summary>Adapts the sounds of a type to a new value, such as the speed of an engine.</summary>
    public void Play(float value, SoundContinuousType type)
    {
        if (values.TryGetValue(type, out var known) && known == value) return;
        values[type] = value;
        foreach (var sound in sounds)
            if (sound.type == type) sound.Check(value, this);
    }

    /// <summary>Does nothing. Sounds for single events, such as a hit, belong to <see cref="SoundSettingsSimple"/>.</summary>
    public void Play(EffectTarget target) { }
    public void Play(EffectTarget target, Vector3 position) { }
    public void Reaction(Message message, object?[] parameters) { }
}
