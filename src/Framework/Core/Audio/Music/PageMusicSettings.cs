namespace Vrex;

/// <summary>Which music belongs to a page.</summary>
public class PageMusicSettings
{
    public Page page = Page.Base;
    public string music = "menu";
}
