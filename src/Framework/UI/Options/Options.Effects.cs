namespace Vrex;

/// <summary>What the service does itself. Sounds are the business of others, who hear of each change.</summary>
public partial class Options
{
    void TakeEffect(IOptionEntity option)
    {
        switch (option.Type)
        {
            case OptionType.Language: ExtensionMethods.Localization?.SetSystemLanguage((Language)option.GetValue()); break;
            case OptionType.Quality: Display.Quality = (Quality)option.GetValue(); break;
            case OptionType.FullScreen or OptionType.Resolution: ShowWindow(); break;
        }
    }

    /// <summary>A window that nobody has changed stays as it has opened.</summary>
    void ShowSavedPicture()
    {
        if (Find(OptionType.Quality) is { } quality) TakeEffect(quality);
        if (GetValue(OptionType.FullScreen) != 0 || GetValue(OptionType.Resolution) != 0) ShowWindow();
    }

    void ShowWindow()
    {
        if (GetValue(OptionType.FullScreen) != 0) Display.IsFullScreen = true;
        else if (Find(OptionType.Resolution)?.GetValue() is Vector2 size) Display.Resize(size);
        else Display.IsFullScreen = false;
    }
}
