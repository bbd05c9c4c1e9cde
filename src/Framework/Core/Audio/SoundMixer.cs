namespace Vrex;

/// <summary>The mixer group a sound plays through.</summary>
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

/// <summary>Lets an option of the player's set the level of some groups of the mixer.</summary>
public class MixerSetting
{
    public OptionType parameter = OptionType.None;
    public List<string> mixers = [];

    /// <summary>The least is the level at which the option stands at 0.</summary>
    public Clamper decibelsConstraint = new(-40, 0, 0);

    /// <param name="value">0 to 1.</param>
    internal void Set(float value)
    {
        var decibels = MathF.Max(decibelsConstraint.min, 10 * MathF.Log(MathF.Max(0, value)));
        foreach (var group in mixers) Sound.Mixer.Group(group).Decibels = decibels;
    }
}
