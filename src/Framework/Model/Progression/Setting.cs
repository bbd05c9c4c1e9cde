/*
 * Pairs the name of a characteristic with its value, and converts the pair to and from a
 * dictionary. The id is built from the name by Derive, which Deserealize calls last. Assigning
 * settingName alone leaves the id unchanged.
 */
using System.Globalization;

namespace Vrex;

/// <summary>One characteristic with its value.</summary>
public class Setting : Reference, IDerived
{
    public SettingName settingName = SettingName.None;
    public Clamper value = Clamper.Zero;

    public Setting() { }

    /// <summary>Holds this very value, not a copy.</summary>
    public Setting(SettingName name, Clamper value)
    {
        settingName = name;
        this.value = value;
    }

    public Setting(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public SettingName SettingName { get => settingName; set => settingName = value; }
    public Clamper Value { get => value; set => this.value = value; }
    public override ReferenceType Type => ReferenceType.Settings;

    /// <summary>The value as a percentage with one decimal.</summary>
    public string ToPercent() =>
        Math.Round(value.current * 100.0, 1).ToString(CultureInfo.InvariantCulture) + "%";

    /// <summary>
    /// The name is stored as its number, so renumbering SettingName changes what saved settings
    /// mean.
    /// </summary>
    public override Dictionary<string, object?> Serialize() =>
        new(base.Serialize()) { ["settingName"] = (long)settingName, ["value"] = value.Serialize() };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        settingName = (SettingName)dictionary.Extract<long>("settingName");
        value = new(dictionary.Extract<Dictionary<string, object?>>("value"));
        // Has to come after settingName is read, and overrides any id set by the base.
        Derive();
    }

    /// <summary>
    /// SettingName.Cage gives "settings.Cage", so renaming an enum member changes the id.
    /// </summary>
    public void Derive() => id = $"settings.{settingName}";
}
