namespace Vrex.UI.RESQUE;

/// <summary>Base of the windows at the end of a run. Shows the score and the best score.</summary>
public abstract class WindowEndRescue : WindowRescue
{
    public Label curPoints = null!, bestPoints = null!;
    public string bestWordKey = "caption_best";
    public ReferenceGetter pointsData = new(), bestPointsData = new();

    /// <summary>Shows the scores. Call only at the end of a run, not when returning from the settings, since the score after a hit is 0 by then.</summary>
    protected void ShowScores()
    {
        var best = Text(bestPointsData.Data);
        curPoints.Text = Text(pointsData.Data);
        bestPoints.SetText(() => $"{bestWordKey.Translate()} {best}");
        Pulse(curPoints);
        Pulse(bestPoints);
    }

    /// <summary>Returns to the main menu.</summary>
    protected void ToMenu(object detail)
    {
        if (!IsShown) return;
        Event(Message.ToHangar);
        Event(Message.RequestPage, Page.Base, detail);
    }
}
