namespace Vrex;

/// <summary>Plays the music that belongs to the current page.</summary>
public class MusicControllerSetPage : MusicController
{
    /// <summary>Music by page. On pages that are not listed, the previous music continues.</summary>
    public List<PageMusicSettings> settingsPages = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.SetPage) return;
        var page = parameters.Get<Page>(0);
        if (settingsPages.FindLast(setting => setting.page == page) is { } found) Play(found.music);
    }
}

/// <summary>Assigns music to a page.</summary>
public class PageMusicSettings
{
    public Page page = Page.Base;

    /// <summary>Place name of the music, as in <see cref="MusicSetting.placement"/>.</summary>
    public string music = "menu";
}
