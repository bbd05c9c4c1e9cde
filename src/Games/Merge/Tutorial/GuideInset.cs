namespace Vrex;

/// <summary>
/// Space for the speaking guide at the lower edge of an upright window. A page that she explains ends above her, so that she covers none of
/// it. In a wide window, no page needs the corner where she stands.
/// </summary>
/// <param name="strip">Strip on which the guide stands. Null if she needs no space of her own.</param>
sealed class GuideInset(Transform? strip)
{
    /// <summary>Seconds in which a page makes room for the guide.</summary>
    const float RaiseTime = 0.25f;

    /// <summary>Name of the background that each page has, except the harbour.</summary>
    const string Background = "Back";

    /// <summary>Names of the objects at the harbour's lower edge.</summary>
    static readonly string[] lowerParts = ["Board", "Buttons"];

    /// <summary>The current page, which makes room for the guide.</summary>
    Transform? raisedPage;

    /// <summary>How far the current page has made room for the guide, from 0 to 1.</summary>
    float raised;

    /// <summary>Lets the page glide to its place and back, and the strip follow the page's lower edge. Called in every frame.</summary>
    /// <param name="page">The open page, or null.</param>
    /// <param name="isSpeaking">Whether the guide speaks.</param>
    /// <param name="explainsPage">Whether the guide explains what is on the page. If not, she may cover it.</param>
    public void Update(Transform? page, bool isSpeaking, bool explainsPage)
    {
        var makesRoom = isSpeaking && explainsPage && !Display.IsWide;
        if (page != raisedPage)
        {
            if (raised > 0 && raisedPage.IsAlive()) EndAt(raisedPage, 0);
            (raisedPage, raised) = (page, 0);
        }
        if (page != null && (makesRoom || raised > 0))
        {
            raised = Math.Clamp(raised + (makesRoom ? 1 : -1) * Clock.Delta / RaiseTime, 0, 1);
            EndAt(page, Eased(raised) * (strip?.Size.Y ?? 0));
        }
        if (strip == null) return;
        strip.Object.Active = isSpeaking || raised > 0;
        strip.LocalScale = new(1, isSpeaking && !explainsPage ? 1 : Eased(raised), 1);

        static float Eased(float part) => part * part * (3 - 2 * part);
    }

    /// <summary>
    /// Lets a page end at a height above the lower edge of its parent. The harbour's board and buttons rise over the sea; any other page
    /// shrinks in front of its background. This only moves and stretches what is drawn: a smaller layout would give the berths other rows
    /// and paint all pictures anew.
    /// </summary>
    static void EndAt(Transform page, float height)
    {
        var share = height / page.Parent!.Size.Y;
        if (page.Object.Find(Background)?.Transform is { } background)
        {
            page.Pivot = background.Pivot = new(0.5f, 1);
            page.LocalScale = new(1 - share);
            background.LocalScale = new(1 / (1 - share));
            return;
        }
        foreach (var name in lowerParts)
            if (page.Object.Find(name)?.Transform is { } part) (part.AnchorMin, part.AnchorMax) = (part.AnchorMin with { Y = share }, part.AnchorMax with { Y = share });
    }
}
