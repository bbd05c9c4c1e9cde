namespace Vrex.UI.CROWD;

/// <summary>Holds the panels of a match. Notices are pages, and it stays on under them.</summary>
public class WindowMatch : Window
{
    public PanelTimer? clock;

    /// <summary>The match tells its time only when the first second is over.</summary>
    protected override void Init()
    {
        if (ActionServices.GameManager is GameManagerCrowd match) clock?.Show(match.Timer.MatchSeconds);
    }
}
