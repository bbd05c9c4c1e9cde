namespace Vrex;

/// <summary>The options of the settings screen.</summary>
public interface IOptions : IStatic
{
    float GetValue(OptionType optionItemType);

    /// <summary>Announces the value of each option of the group.</summary>
    void RequestOptions(OptionsGroupType group);
}

/// <summary>One option of the settings with its value.</summary>
public interface IOptionEntity : IEntity
{
    string Title { get; set; }
    OptionType Type { get; set; }
    OptionsGroupType GroupType { get; }
    Clamper Value { get; set; }

    /// <summary>What the player can choose from, where it is no range.</summary>
    object[]? Values { get; set; }
    bool IsChanged { get; set; }

    /// <summary>Makes it another option altogether; without a value it stands at 0.</summary>
    void NewOption(int id, OptionType type, OptionsGroupType groupType, object[]? values, Clamper? value);

    /// <summary>Prepares the range and the choices that this type of option has on this device.</summary>
    void FillValues();

    /// <summary>The choice, or the number where there are no choices.</summary>
    object GetValue();
    void Load();
    void Save();
}

/// <summary>The options of the settings.</summary>
public enum OptionType
{
    None = -1,
    Language = 0,
    Subtitles = 1,
    SpeechSound = 2,
    MusicSound = 3,
    CommonSound = 4,
    BattleSound = 5,
    Resolution = 6,
    Quality = 7,
    Gamma = 8,
    Contrast = 9,
    Brightness = 10,
    About = 11,
    FullScreen = 12,
    InterfaceSound = 13,
    MouseSensitivity = 14,
}

/// <summary>The tabs of the settings.</summary>
public enum OptionsGroupType { Empty = -1, Game = 0, Sound = 1, Video = 2, About = 3, Controls = 4 }
