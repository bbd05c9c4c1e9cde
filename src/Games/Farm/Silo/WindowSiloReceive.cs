namespace Vrex.UI.FARM;

/// <summary>Makes the player a present of the silo.</summary>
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
