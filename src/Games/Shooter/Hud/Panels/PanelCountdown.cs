namespace Vrex.UI;

/// <summary>Shows the last seconds before a match as large numbers.</summary>
public class PanelCountdown : BattlePanel
{
    public Label number = null!;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Timer) return;
        // Hiding and showing the label restarts its animation.
        number.Object.Active = false;
        if (parameters.Get<GamePhase>(0) != GamePhase.WaitingForStart || parameters.Int() <= 0) return;
        number.Text = $"{parameters.Int()}";
        number.Object.Active = true;
    }
}
