namespace Vrex;

/// <summary>Gives its object characteristics of its own.</summary>
public class SettingsContainer : Component, ISettingsContainer
{
    public Settings settings = new();

    public Settings GetSettings() => settings;
    public Clamper GetSetting(SettingName name) => settings[name];
    public void SetSetting(SettingName name, Clamper value) => settings[name] = value;

    /// <summary>Takes a copy.</summary>
    public void SetSettings(Settings? settings)
    {
        if (settings is not null) this.settings = settings.Clone();
    }
}

/// <summary>An object with characteristics of its own.</summary>
public interface ISettingsContainer
{
    Clamper GetSetting(SettingName name);
    Settings GetSettings();
    void SetSettings(Settings? settings);
}
