namespace Vrex;

/// <summary>One option as the content describes it. Where there are choices, its value is the number of one.</summary>
public class OptionEntity : IOptionEntity
{
    /// <summary>Under it the value is saved.</summary>
    public int id = -1;

    /// <summary>The keys of texts.</summary>
    public string title = "", description = "";
    public string icon = "";
    public OptionType type = OptionType.None;
    public UIItemType itemType = UIItemType.ItemOption;
    public OptionsGroupType groupType = OptionsGroupType.Empty;

    /// <summary>What counts until the player has chosen.</summary>
    public Clamper defaultValue = new();

    public int ID => id;
    public string Name => $"{type}";
    public string Description => description;
    public string Icon => icon;
    public UIItemType ItemType => itemType;
    public string Title { get => title; set => title = value; }
    public OptionType Type { get => type; set => type = value; }
    public OptionsGroupType GroupType => groupType;
    public Clamper Value { get; set => (field, IsChanged) = (value, true); } = new(0);
    public object[]? Values { get; set; }
    public bool IsChanged { get; set; } = true;

    public void NewOption(int id, OptionType type, OptionsGroupType groupType, object[]? values, Clamper? value)
    {
        this.id = id;
        this.type = type;
        this.groupType = groupType;
        Values = values;
        Value = value ?? new(0);
    }

    public void FillValues()
    {
        Values = type switch
        {
            OptionType.Language => [.. Languages.Cast<object>()],
            OptionType.Resolution => [.. Display.WindowSizes.Cast<object>()],
            OptionType.Quality => [.. Enum.GetValues<Quality>().Cast<object>()],
            OptionType.About => ["About Text"],
            _ => null,
        };
        Value = Values == null ? defaultValue.Clone() : new(0, defaultValue.current, Values.Length - 1);
    }

    public object GetValue()
    {
        if (Choice == null) Value.Clamp();
        return Choice ?? Value.current;
    }

    /// <summary>The language is saved with the texts, which also know that of the device.</summary>
    public void Load() => Value.current = type == OptionType.Language
        ? Math.Max(0, Languages.IndexOf(ExtensionMethods.Localization?.CurrentLanguage ?? Language.English))
        : (float)Preference.Load();

    public void Save()
    {
        if (type != OptionType.Language) Preference.Save();
    }

    static List<Language> Languages => ExtensionMethods.Localization?.GetAvailableLanguages() ?? [Language.English];

    object? Choice => Value.current >= 0 ? Values?.ElementAtOrDefault((int)Value.current) : null;

    SaveFloat Preference
    {
        get
        {
            var preference = new SaveFloat(SaveKey.ItemOption, id);
            preference.SetDepth(new SaveFloat(SaveKey.OptionValue, Value.current));
            return preference;
        }
    }
}
