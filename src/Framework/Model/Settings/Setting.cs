namespace Vrex;

/// <summary>Value of one characteristic, such as speed, with its limits.</summary>
public class Setting : Reference, ILoadListener
{
    [Saved] public SettingName SettingName { get; set; } = SettingName.None;
    [Saved] public Clamper value = Clamper.Zero;

    public Setting() { }

    /// <summary>Keeps the given value object without copying it.</summary>
    public Setting(SettingName name, Clamper value)
    {
        SettingName = name;
        this.value = value;
    }

    public Setting(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public Clamper Value { get => value; set => this.value = value; }
    public override ReferenceType Type => ReferenceType.Settings;

    /// <summary>Returns the value as a percentage with up to one decimal.</summary>
    public string ToPercent() => (value.current * 100).ToDecimal("0.#").AsPercent();

    public void OnLoaded() => id = $"settings.{SettingName}";
}
