namespace Vrex.UI;

/// <summary>The last seconds before a match, each one large and by itself.</summary>
public class PanelCountdown : BattlePanel
{
    public Label number = null!;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Timer) return;
        // Showing it anew lets it jump up anew.
        number.Object.Active = false;
        if (parameters.Get<GamePhase>(0) != GamePhase.WaitingForStart || parameters.Int() <= 0) return;
        number.Text = $"{parameters.Int()}";
        number.Object.Active = true;
    }
}
