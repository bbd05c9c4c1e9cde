namespace Vrex;

/// <summary>
/// The service for the player's settings. Each change takes effect at once. Leaving the settings page saves all
/// changes; cancelling restores the values from before.
/// </summary>
public class Options : StaticBehaviour, IOptions
{
    /// <summary>Content folder with a file for each option.</summary>
    public string optionEntitiesPath = "Entities/Options";

    /// <summary>Groups that are announced as a whole, in this order. The controls are missing because the input service requests its options itself.</summary>
    static readonly OptionsGroupType[] appliedGroups = [OptionsGroupType.About, OptionsGroupType.Game, OptionsGroupType.Sound, OptionsGroupType.Video];

    readonly Dictionary<IOptionEntity, float> previousValues = [];
    List<IOptionEntity> options = [];
    bool isOpen, isAnnouncing;

    /// <summary>Size of the window in pixels when it was last compared with its option. Asking for the screen in each frame would be slow.</summary>
    Vector2 followedSize;

    public override StaticType StaticType => StaticType.Options;

    /// <summary>Value of the option for full screen that matches the window. Some desktops have their own key for full screen.</summary>
    static float ShownFullScreen => Display.IsFullScreen ? 1 : 0;

    public float GetValue(OptionType optionItemType) => Find(optionItemType)?.Value.current ?? 0;

    public void RequestOptions(OptionsGroupType group)
    {
        foreach (var option in options)
            if (option.GroupType == group) Event(Message.OptionApply, option.Type, option.Value.current);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ToSettings when isOpen: Open(); break;
            case Message.InitOptions: Event(Message.SettingsInit, options); break;
            case Message.OptionChanged: Set(parameters.Get<OptionType>(0), parameters.Get<float>(0)); break;
            case Message.OptionSave when parameters.Get<IItemOption>(0) is { } item: Set(item.OptionType, item.GetOptionValue()); break;
            case Message.OptionApply when !isAnnouncing && parameters.Get<OptionsGroupType>(0) == OptionsGroupType.Video:
                SetVideoOptions(parameters.Get<Dictionary<OptionType, IOptionEntity>>(0) ?? []);
                break;
            case Message.OptionOk or Message.StartLogIn: ApplySettings(); break;
            case Message.OptionCancel: Revert(); break;
            case Message.CancelPage when parameters.Get<Page>(0) == Page.Settings: Revert(); break;
            case Message.SettingsSave: Save(); break;
            case Message.SetPage: OnPage(parameters.Get<Page>(0)); break;
        }
    }

    protected override void OnFirstFrame()
    {
        options = [.. Resources.LoadAll<ContentData>(optionEntitiesPath).Select(file => file.Read<OptionEntity>())];
        if (Find(OptionType.Resolution) is OptionEntity windowSize) TakeOverWindowSize(windowSize);
        foreach (var option in options)
        {
            option.FillValues();
            option.Load();
        }
        SaveKey.IsFirstLoading.Set(options.Count);
        StorePreviousValues();
        if (UI is { } hub) AddSubscriber(hub);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        RefreshOptionUIElements();
        RequestOptions(OptionsGroupType.Sound);
        ShowSavedPicture();
    }

    protected override void OnFrame()
    {
        if (!isOpen || followedSize == Display.WindowSize) return;
        followedSize = Display.WindowSize;
        if (Find(OptionType.Resolution) is { } size && (Vector2)size.GetValue() != Display.WindowedSize) Follow(size);
        if (Find(OptionType.FullScreen) is { } fullScreen && fullScreen.Value.current != ShownFullScreen) Follow(fullScreen);
    }

    protected override void OnClosing()
    {
        if (isOpen) Save();
    }

    void OnPage(Page page)
    {
        var wasOpen = isOpen;
        isOpen = page is Page.Settings or Page.FastMenu;
        if (isOpen && !wasOpen) Open();
        if (!isOpen && wasOpen) Save();
    }

    void Open()
    {
        // The player's own language is only known since the profile was loaded.
        Find(OptionType.Language)?.Load();
        foreach (var option in options) LoadWindow(option);
        StorePreviousValues();
        RefreshOptionUIElements();
    }

    void RefreshOptionUIElements() => Event(Message.OptionSet, OptionsGroupType.Empty, ByType(options));

    /// <summary>Returns the options by type. If two have the same type, the first is used.</summary>
    static Dictionary<OptionType, IOptionEntity> ByType(IEnumerable<IOptionEntity> options) =>
        options.Where(option => option.Type != OptionType.None).DistinctBy(option => option.Type).ToDictionary(option => option.Type);

    void Set(OptionType type, float value)
    {
        if (Find(type) is not { } option || option.Value.current == value) return;
        option.Value.current = value;
        option.IsChanged = true;
        var changed = new Dictionary<OptionType, IOptionEntity> { [type] = option };
        Event(Message.OptionSet, option.GroupType, changed);
        if (option.GroupType == OptionsGroupType.Sound) Announce(option.GroupType, changed, type, option.GetValue());
        if (option.GroupType == OptionsGroupType.Video) Announce(option.GroupType, changed);
        TakeEffect(option);
    }

    void StorePreviousValues()
    {
        foreach (var option in options) previousValues[option] = option.Value.current;
    }

    void Revert()
    {
        foreach (var (option, value) in previousValues)
        {
            if (option.Value.current == value) continue;
            option.Value.current = value;
            TakeEffect(option);
        }
        RefreshOptionUIElements();
        ApplySettings();
    }

    void ApplySettings()
    {
        foreach (var group in appliedGroups) Announce(group, ByType(options.Where(option => option.GroupType == group)));
        Event(Message.SettingsSave);
    }

    /// <summary>Announces options to the hub. While it does, messages that come back from the hub are ignored.</summary>
    void Announce(params object?[] applied)
    {
        var before = isAnnouncing;
        isAnnouncing = true;
        Event(Message.OptionApply, applied);
        isAnnouncing = before;
    }

    /// <summary>Takes over picture options that another class has requested.</summary>
    void SetVideoOptions(Dictionary<OptionType, IOptionEntity> wanted)
    {
        foreach (var (type, option) in wanted)
        {
            if (Find(type) is not { GroupType: OptionsGroupType.Video } own) continue;
            own.Value.current = option.Value.current;
            TakeEffect(own);
        }
    }

    /// <summary>Shows what the player has done to the window outside the settings. Cancelling the settings keeps it.</summary>
    void Follow(IOptionEntity option)
    {
        LoadWindow(option);
        previousValues[option] = option.Value.current;
        RefreshOptionUIElements();
    }

    /// <summary>Updates an option that the player can also change outside the settings. The list of sizes depends on the screen.</summary>
    static void LoadWindow(IOptionEntity option)
    {
        switch (option.Type)
        {
            case OptionType.FullScreen: option.Value.current = ShownFullScreen; break;
            case OptionType.Resolution:
                option.FillValues();
                option.Load();
                break;
        }
    }

    /// <summary>Gives the window the size that an earlier version has saved as a number, unless the player has chosen one since.</summary>
    static void TakeOverWindowSize(OptionEntity option)
    {
        if (Display.ChosenSize != null || Display.SizeNumbered((int)option.SavedNumber) is not { } size) return;
        Display.ChosenSize = size;
        Display.ShowWindowed();
    }

    /// <summary>Saves all options. The language is saved with the profile instead.</summary>
    void Save()
    {
        Saves.Batch(() => options.ForEach(option => option.Save()));
        Profile?.SaveSoon();
    }

    IOptionEntity? Find(OptionType type) => options.Find(option => option.Type == type);

    void TakeEffect(IOptionEntity option)
    {
        switch (option.Type)
        {
            case OptionType.Language: ExtensionMethods.Localization?.SetSystemLanguage((Language)option.GetValue()); break;
            case OptionType.Quality: Display.Quality = (Quality)option.GetValue(); break;
            case OptionType.FullScreen: ShowWindow(); break;
            case OptionType.Resolution:
                Display.ChosenSize = (Vector2)option.GetValue();
                ShowWindow();
                break;
        }
    }

    /// <summary>Applies the saved picture settings. If the player has never changed the window, it keeps its size.</summary>
    void ShowSavedPicture()
    {
        if (Find(OptionType.Quality) is { } quality) TakeEffect(quality);
        if (GetValue(OptionType.FullScreen) != 0) ShowWindow();
    }

    void ShowWindow()
    {
        if (GetValue(OptionType.FullScreen) != 0) Display.IsFullScreen = true;
        else Display.ShowWindowed();
    }
}
