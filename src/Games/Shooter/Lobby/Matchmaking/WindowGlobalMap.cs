namespace Vrex.UI;

/// <summary>Leads on to the battle's page once a network begins to look for a match.</summary>
public class WindowGlobalMap : Window
{
    public Button? startBattleButton;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.ToMatchMaker) return;
        startBattleButton?.Interactable = false;
        SendToUI(Message.RequestPage, Page.Battle);
    }
}
