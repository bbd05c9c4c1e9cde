namespace Vrex;

/// <summary>An object with characteristics of its own.</summary>
public interface ISettingsContainer
{
    Clamper GetSetting(SettingName name);
    Settings GetSettings();
    void SetSettings(Settings? settings);
}
