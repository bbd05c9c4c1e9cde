namespace Vrex;

/// <summary>Plays the music of the page that the player is on.</summary>
public class MusicControllerSetPage : MusicController
{
    /// <summary>On other pages the music goes on.</summary>
    public List<PageMusicSettings> settingsPages = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.SetPage) return;
        var page = parameters.Get<Page>(0);
        if (settingsPages.FindLast(setting => setting.page == page) is { } found) Play(found.music);
    }
}

/// <summary>Which music belongs to a page.</summary>
public class PageMusicSettings
{
    public Page page = Page.Base;
    public string music = "menu";
}
