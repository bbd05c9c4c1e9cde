namespace Vrex;

/// <summary>An option of the settings, read from a content file. If it has a list of choices, its value is the index of the chosen one.</summary>
public class OptionEntity : IOptionEntity
{
    /// <summary>Number under which the value is saved. It must not change.</summary>
    public int ID { get; set; } = -1;

    /// <summary>Key of the option's name.</summary>
    public string Title { get; set; } = "";

    /// <summary>Key of the option's description.</summary>
    public string Description { get; set; } = "";
    public string Icon { get; set; } = "";
    public OptionType Type { get; set; } = OptionType.None;
    public UIItemType ItemType { get; set; } = UIItemType.ItemOption;
    public OptionsGroupType GroupType { get; set; } = OptionsGroupType.Empty;

    /// <summary>Value until the player has changed the option, with its limits.</summary>
    public Clamper defaultValue = new();

    public string Name => $"{Type}";

    /// <summary>Current value and its limits.</summary>
    public Clamper Value
    {
        get;
        set
        {
            field = value;
            IsChanged = true;
        }
    } = new(0);

    /// <summary>Choices of the option; null if it has a range instead.</summary>
    public object[]? Values { get; set; }

    /// <summary>The value as it was last saved as a number; without one, the current value.</summary>
    internal float SavedNumber => (float)Preference.Load();

    /// <summary>Whether the value has changed since the options were last refreshed.</summary>
    public bool IsChanged { get; set; } = true;

    public void NewOption(int id, OptionType type, OptionsGroupType groupType, object[]? values, Clamper? value)
    {
        ID = id;
        Type = type;
        GroupType = groupType;
        Values = values;
        Value = value ?? new(0);
    }

    /// <summary>Creates the list of choices and sets the default value.</summary>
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

    /// <summary>Returns the chosen element of <see cref="Values"/>, or the number if the option has a range.</summary>
    public object GetValue()
    {
        if (Choice == null) Value.Clamp();
        return Choice ?? Value.current;
    }

    /// <summary>
    /// Loads the saved value. The language comes from the localization service, which also knows the device's language, and the
    /// window's size from the display.
    /// </summary>
    public void Load() => Value.current = Type switch
    {
        OptionType.Language => Math.Max(0, Languages.IndexOf(ExtensionMethods.Localization?.CurrentLanguage ?? Language.English)),
        OptionType.Resolution => Array.IndexOf(Values!, Display.WindowedSize),
        _ => SavedNumber,
    };

    public void Save()
    {
        if (Type is not (OptionType.Language or OptionType.Resolution)) Preference.Save();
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
