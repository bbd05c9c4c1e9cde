namespace Vrex;

/// <summary>Leads to a page.</summary>
public class UIButtonSetPage : UIButtonBase
{
    public Page page;

    /// <summary>Where that page leads when it is closed; None leaves it to the page.</summary>
    public Page returningPage;

    /// <summary>Closing the page leads back to where the player is now.</summary>
    public bool sendLastPage;

    /// <summary>On these pages the button only sounds.</summary>
    public Page[] ignorPages = [];

    protected override void OnTweenComplete()
    {
        base.OnTweenComplete();
        var current = UI?.CurrentPage ?? Page.None;
        if (ignorPages.Contains(current)) return;
        var back = sendLastPage ? current : returningPage;
        UI?.Reaction(Message.RequestPage, back == Page.None ? [page] : [page, back]);
    }
}
