namespace Vrex;

/// <summary>Component that gives its object characteristics of its own.</summary>
public class SettingsContainer : Component, ISettingsContainer
{
    public Settings settings = new();

    public Settings GetSettings() => settings;

    /// <summary>Returns the stored value object of a characteristic, not a copy.</summary>
    public Clamper GetSetting(SettingName name) => settings[name];
    public void SetSetting(SettingName name, Clamper value) => settings[name] = value;

    /// <summary>Replaces all characteristics by a copy of the given ones. Null changes nothing.</summary>
    public void SetSettings(Settings? settings)
    {
        if (settings is not null) this.settings = settings.Clone();
    }
}

/// <summary>Object with characteristics of its own.</summary>
public interface ISettingsContainer
{
    /// <summary>Returns the stored value object of a characteristic, not a copy.</summary>
    Clamper GetSetting(SettingName name);

    /// <summary>Returns the stored characteristics of the object, not a copy.</summary>
    Settings GetSettings();

    /// <summary>Replaces all characteristics by a copy of the given ones. Null changes nothing.</summary>
    void SetSettings(Settings? settings);
}
