namespace Vrex.UI.CROWD;

/// <summary>Holds the panels of a match. Stays open while notices are shown, though these are pages.</summary>
public class WindowMatch : Window
{
    public PanelTimer? clock;

    /// <summary>Shows the full match time at once. The match sends its time only after the first second.</summary>
    protected override void Init()
    {
        if (ActionServices.GameManager is GameManagerCrowd match) clock?.Show(match.Timer.MatchSeconds);
    }
}
