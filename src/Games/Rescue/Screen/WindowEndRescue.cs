namespace Vrex.UI.RESQUE;

/// <summary>A window at the end of a run, with its score and the best one.</summary>
public abstract class WindowEndRescue : WindowRescue
{
    public Label curPoints = null!, bestPoints = null!;
    public string bestWordKey = "caption_best";
    public ReferenceGetter pointsData = new(), bestPointsData = new();

    /// <summary>Only at the end of a run, and not again on the way back from the settings: after a hit the score is 0 by then.</summary>
    protected void ShowScores()
    {
        var best = Text(bestPointsData.Data);
        curPoints.Text = Text(pointsData.Data);
        bestPoints.SetText(() => $"{bestWordKey.Translate()} {best}");
        Pulse(curPoints);
        Pulse(bestPoints);
    }

    protected void ToMenu(object detail)
    {
        if (!IsShown) return;
        Event(Message.ToHangar);
        Event(Message.RequestPage, Page.Base, detail);
    }
}
