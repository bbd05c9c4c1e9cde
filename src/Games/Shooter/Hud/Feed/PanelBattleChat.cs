namespace Vrex.UI;

/// <summary>The feed: who has come, who has gone and who has beaten whom, each for a few seconds.</summary>
public class PanelBattleChat : BattlePanel
{
    public int maxItems = 4;
    public float lifeTime = 6;

    /// <summary>The panel itself, unless told.</summary>
    public Transform? root;

    /// <summary>The newest first.</summary>
    readonly List<IUIItem> items = [];

    public override string Description => $"[CapturingPanel] {Object.Name}";

    public void AddNewItem(IUIItem item)
    {
        Log.Info($"{Object.Name} AddNewItem! ", this);
        items.Insert(0, item);
        if (items.Count > maxItems) Remove(items[^1]);
        After(lifeTime, () => Remove(item));
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.BattleMessageRequest) return;
        var performer = parameters.Get<string>(0) ?? "";
        var victim = parameters.Get<string>(1) ?? "";
        var action = parameters.Get<string>(2) ?? "";
        Log.Info($"Add message: {performer.AsTyped()}; {action}", this);
        var icon = WeaponOf(performer, parameters.Int()) ?? parameters.Get<string>(3).LoadPicture();
        var line = UIItemType.ItemBattleChat.Create(root ?? Transform, performer, victim, action, parameters.Int(), icon, parameters.Get<bool>(0));
        if (line != null) AddNewItem(line);
    }

    /// <summary>What that player has in hand. A vehicle's gun is in no catalogue.</summary>
    static Picture? WeaponOf(string performer, int team)
    {
        var players = (ActionServices.Connector as LocalConnector)?.Players ?? [];
        var unit = players.FirstOrDefault(player => player.NickName == performer && player.TeamID == team)?.Transform.Object;
        var inHand = (unit?.Get<IWeaponSwitcher>()?.CurrentWeapon as Component)?.Get<IInventoryItem>();
        return inHand == null ? null : Entries.Picture(Entries.ShopPictures, ShooterServices.Catalogue?.GetWeaponByID(inHand.Id)?.Icon ?? "");
    }

    void Remove(IUIItem item)
    {
        if (items.Remove(item)) item.DestroySelf();
    }
}
