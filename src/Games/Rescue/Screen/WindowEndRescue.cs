namespace Vrex.UI.RESQUE;

/// <summary>Base of the windows at the end of a run. Shows the score and the best score.</summary>
public abstract class WindowEndRescue : WindowRescue
{
    public Label curPoints = null!, bestPoints = null!;

    /// <summary>Crown that is shown for a new best score. The line with the best score then says so, instead of repeating the number.</summary>
    public SceneObject crown = null!;

    public string bestWordKey = "caption_best";
    public ReferenceGetter pointsData = new(), bestPointsData = new();

    /// <summary>Shows the scores. Call only at the end of a run, not when returning from the settings, since the score after a hit is 0 by then.</summary>
    protected void ShowScores()
    {
        var (score, best) = (pointsData.Data?.AmountValue, bestPointsData.Data?.AmountValue);
        crown.Active = GameControllerResque.Current is { HasBrokenRecord: true };
        curPoints.SetText(() => Text(score));
        bestPoints.SetText(() => crown.Active ? "run_record".Translate() : $"{bestWordKey.Translate()} {Text(best)}");
        Pulse(curPoints);
        Pulse(bestPoints);
    }

    /// <summary>Returns to the main menu. Does nothing if the window is closed already.</summary>
    /// <param name="detail">Second parameter of the request. True after a win, so that the menu shows the button for the next level.</param>
    protected void ToMenu(object detail)
    {
        if (!IsShown) return;
        SendToUI(Message.ToHangar);
        SendToUI(Message.RequestPage, Page.Base, detail);
    }
}
