namespace Vrex.UI.FARM;

/// <summary>Gives the silo to the player as a present.</summary>
public class WindowSiloReceive : Window
{
    public Button btnAction = null!;

    public void Action()
    {
        SendToUI(Message.SiloReceived);
        Close(-1);
    }

    protected override void Init() => btnAction.Clicked.Add(Action);
}
