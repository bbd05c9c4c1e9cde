namespace Vrex;

/// <summary>Options in the settings window.</summary>
public interface IOptions : IStatic
{
    float GetValue(OptionType optionItemType);

    /// <summary>Sends the values of all options in a group to the subscribers again.</summary>
    void RequestOptions(OptionsGroupType group);
}

/// <summary>An option in the settings window, with its value.</summary>
public interface IOptionEntity : IEntity
{
    string Title { get; set; }
    OptionType Type { get; set; }
    OptionsGroupType GroupType { get; }
    Clamper Value { get; set; }

    /// <summary>Choices of the option. Null if it has a range instead.</summary>
    object[]? Values { get; set; }

    /// <summary>Whether the value has changed since the settings were last refreshed.</summary>
    bool IsChanged { get; set; }

    /// <summary>Turns this object into another option. Without a value, the option is 0.</summary>
    void NewOption(int id, OptionType type, OptionsGroupType groupType, object[]? values, Clamper? value);

    /// <summary>Sets the range and the choices that this option has on this device.</summary>
    void FillValues();

    /// <summary>Returns the selected choice, or the number if the option has no choices.</summary>
    object GetValue();
    void Load();
    void Save();
}

/// <summary>Types of options in the settings.</summary>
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

/// <summary>Tabs of the settings window.</summary>
public enum OptionsGroupType { Empty = -1, Game = 0, Sound = 1, Video = 2, About = 3, Controls = 4 }
