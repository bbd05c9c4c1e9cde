namespace Vrex.UI;

/// <summary>Shows the time left of a round.</summary>
public class PanelTimer : BattlePanel
{
    public Label timer = null!;

    public override string Description => nameof(PanelTimer);

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.HidePanels) Object.Active = !parameters.Get<bool>(0);
        if (message == Message.Timer) Show(parameters.Int());
    }

    public void Show(int seconds) => timer.Text = Math.Max(0, seconds).ToTime();
}
