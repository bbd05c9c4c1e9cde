namespace Vrex;

/// <summary>One option as the content describes it. Where there are choices, its value is the number of one.</summary>
public class OptionEntity : IOptionEntity
{
    /// <summary>Under it the value is saved.</summary>
    public int ID { get; set; } = -1;

    /// <summary>The keys of texts.</summary>
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";
    public string Icon { get; set; } = "";
    public OptionType Type { get; set; } = OptionType.None;
    public UIItemType ItemType { get; set; } = UIItemType.ItemOption;
    public OptionsGroupType GroupType { get; set; } = OptionsGroupType.Empty;

    /// <summary>What counts until the player has chosen.</summary>
    public Clamper defaultValue = new();

    public string Name => $"{Type}";
    public Clamper Value
    {
        get;
        set
        {
            field = value;
            IsChanged = true;
        }
    } = new(0);

    public object[]? Values { get; set; }
    public bool IsChanged { get; set; } = true;

    public void NewOption(int id, OptionType type, OptionsGroupType groupType, object[]? values, Clamper? value)
    {
        ID = id;
        Type = type;
        GroupType = groupType;
        Values = values;
        Value = value ?? new(0);
    }

    public void FillValues()
    {
        Values = Type switch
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
    public void Load() => Value.current = Type == OptionType.Language
        ? Math.Max(0, Languages.IndexOf(ExtensionMethods.Localization?.CurrentLanguage ?? Language.English))
        : (float)Preference.Load();

    public void Save()
    {
        if (Type != OptionType.Language) Preference.Save();
    }

    static List<Language> Languages => ExtensionMethods.Localization?.GetAvailableLanguages() ?? [Language.English];

    object? Choice => Value.current >= 0 ? Values?.ElementAtOrDefault((int)Value.current) : null;

    SaveFloat Preference
    {
        get
        {
            var preference = new SaveFloat(SaveKey.ItemOption, ID);
            preference.SetDepth(new SaveFloat(SaveKey.OptionValue, Value.current));
            return preference;
        }
    }
}
