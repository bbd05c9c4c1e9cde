namespace Vrex;

/// <summary>One option of the settings with its value.</summary>
public interface IOptionEntity
{
    OptionType Type { get; }
    OptionsGroupType GroupType { get; }
    Clamper Value { get; }

    /// <summary>What the player can choose from, where it is no range.</summary>
    object[]? Values { get; }
    bool IsChanged { get; set; }

    /// <summary>Prepares the range and the choices that this type of option has on this device.</summary>
    void FillValues();

    /// <summary>The choice, or the number where there are no choices.</summary>
    object GetValue();
    void Load();
    void Save();
}
