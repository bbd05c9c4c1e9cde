namespace Vrex;

/// <summary>Mixer channels for sounds.</summary>
public enum SoundMixer
{
    None = 0,
    UI = 1,
    Engine = 2,
    Effect = 3,
    Hit = 4,
    Explosion = 5,
    Shot = 6,
    Music = 7,
}

/// <summary>Connects an option of the player to the volume of some mixer groups.</summary>
public class MixerSetting
{
    /// <summary>Option that sets the volume.</summary>
    public OptionType parameter = OptionType.None;

    /// <summary>Names of the mixer groups.</summary>
    public List<string> mixers = [];

    /// <summary>Volume range in decibels. The lower limit applies when the option is 0.</summary>
    public Clamper decibelsConstraint = new(-40, 0, 0);

    /// <summary>Sets the volume of the groups.</summary>
    /// <param name="value">Value of the option, 0 to 1.</param>
    internal void Set(float value)
    {
        var decibels = MathF.Max(decibelsConstraint.min, 10 * MathF.Log(MathF.Max(0, value)));
        foreach (var group in mixers) Sound.Mixer.Group(group).Decibels = decibels;
    }
}
