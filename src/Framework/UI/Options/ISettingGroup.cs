namespace Vrex;

/// <summary>One tab of the settings.</summary>
public interface ISettingGroup
{
    void Show(bool flag);
    OptionsGroupType Type { get; set; }
}
