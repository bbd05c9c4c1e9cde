namespace Vrex;

/// <summary>Leads to a page.</summary>
public class UIButtonSetPage : UIButtonBase
{
    public Page page;

    /// <summary>The tab on which a window with several opens; 0 leaves it to the window.</summary>
    public int tab;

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
        object?[] request = back == Page.None ? [page] : [page, back];
        SendToUI(Message.RequestPage, tab == 0 ? request : [.. request, tab]);
    }
}
