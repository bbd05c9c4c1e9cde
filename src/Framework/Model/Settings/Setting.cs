namespace Vrex;

/// <summary>One characteristic with its value.</summary>
public class Setting : Reference, ILoadListener
{
    [Saved] public SettingName SettingName { get; set; } = SettingName.None;
    [Saved] public Clamper value = Clamper.Zero;

    public Setting() { }

    /// <summary>Holds this very value, not a copy.</summary>
    public Setting(SettingName name, Clamper value)
    {
        SettingName = name;
        this.value = value;
    }

    public Setting(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public Clamper Value { get => value; set => this.value = value; }
    public override ReferenceType Type => ReferenceType.Settings;

    /// <summary>The value as a percentage with one decimal.</summary>
    public string ToPercent() => (value.current * 100).ToDecimal("0.#") + "%";

    public void OnLoaded() => id = $"settings.{SettingName}";
}
