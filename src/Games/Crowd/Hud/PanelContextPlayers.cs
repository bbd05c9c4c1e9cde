namespace Vrex.UI.CROWD;

/// <summary>Gives every crowd its label while it lives, and the player a pointer to the nearest pick-up.</summary>
public class PanelContextPlayers : BattlePanel
{
    public Transform root = null!;

    /// <summary>By team.</summary>
    readonly Dictionary<int, IUIItem?> items = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Connected && parameters.Get<PlayerCrowd>(0) is { } crowd) Add(crowd);
        if (message == Message.Disconnected) Remove(parameters.Int());
    }

    void Add(PlayerCrowd crowd)
    {
        Remove(crowd.Team);
        if (crowd.IsMine) UIItemType.ItemNearBonus.Create(root, crowd);
        items[crowd.Team] = UIItemType.ItemContextPlayer.Create(root, crowd);
    }

    void Remove(int team)
    {
        if (items.Remove(team, out var label)) label.OrNone()?.DestroySelf();
    }
}
