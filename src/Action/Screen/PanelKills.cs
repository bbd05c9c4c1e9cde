namespace Vrex.UI;

/// <summary>Shows how many enemies the player has defeated in this round.</summary>
public class PanelKills : BattlePanel
{
    public Label killsAmountText = null!;

    public override string Description => nameof(PanelKills);

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.HidePanels) Object.Active = !parameters.Get<bool>(0);
        if (message == Message.Kills) killsAmountText.Text = $"{parameters.Int()}";
    }
}
