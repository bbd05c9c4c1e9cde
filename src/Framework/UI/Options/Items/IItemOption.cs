namespace Vrex;

/// <summary>Shows an option and lets the player change it.</summary>
public interface IItemOption
{
    OptionType OptionType { get; }

    float GetOptionValue();
    void SetOptionValue(float value);
}
