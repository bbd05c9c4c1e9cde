namespace Vrex;

/// <summary>Shows an option and lets the player change it.</summary>
public interface IItemOption
{
    void SetOptionValue(float value);
}
