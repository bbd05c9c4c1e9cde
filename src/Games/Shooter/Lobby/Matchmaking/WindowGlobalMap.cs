namespace Vrex.UI;

/// <summary>Opens the battle page when the search for a network match starts.</summary>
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
