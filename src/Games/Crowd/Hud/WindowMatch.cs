namespace Vrex.UI.CROWD;

/// <summary>Holds the panels of a match. Stays open while notices are shown, though these are pages.</summary>
public class WindowMatch : Window
{
    public PanelTimer? clock;

    /// <summary>Shown from the moment when time is up until the result opens.</summary>
    public SceneObject? timeUp;

    /// <summary>Hint that tells how to steer. It disappears at the player's first step, or when the time is up.</summary>
    public SceneObject? hint;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.Timer || parameters.Int() != 0) return;
        timeUp?.Active = true;
        hint.AliveOrNull()?.Destroy();
    }

    /// <summary>Asks whether to leave the match. Not once time is up, because the result is about to open.</summary>
    public override void Close(float timeout)
    {
        if (timeUp is not { Active: true }) base.Close(timeout);
    }

    /// <summary>Shows the full match time at once. The match sends its time only after the first second.</summary>
    protected override void Init()
    {
        if (ActionServices.GameManager is GameManagerCrowd match) clock?.Show(match.Timer.MatchSeconds);
    }
}
