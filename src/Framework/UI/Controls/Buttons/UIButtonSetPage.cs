namespace Vrex;

/// <summary>A button that opens a page.</summary>
public class UIButtonSetPage : UIButtonBase
{
    public Page page;

    /// <summary>Tab that the window opens on; 0 to let the window decide.</summary>
    public int tab;

    /// <summary>Page that follows when the opened page is closed; None to let its window decide.</summary>
    public Page returningPage;

    /// <summary>Whether closing the opened page leads back to the current one.</summary>
    public bool sendLastPage;

    /// <summary>Pages on which a click only plays the sound.</summary>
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
