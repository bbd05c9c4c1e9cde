namespace Vrex.UI;

/// <summary>Line of the battle feed, with each name in the colour of its team.</summary>
public class ItemBattleChat : UIBase, IUIItem
{
    public Label performerText = null!, actionText = null!, victimText = null!;
    public Image? headShotIcon, weaponIcon;

    /// <summary>Colours of the names by team. A line for a team without a colour stays hidden.</summary>
    public Color[] colors = [];

    public int ID { get; set; }
    public UIItemType ItemType => UIItemType.ItemBattleChat;

    /// <param name="parameters">
    /// Names of the player who acted and of his victim, key of the action's text, team, picture of the weapon, and whether the
    /// head was hit.
    /// </param>
    public void Initialize(params object?[] parameters)
    {
        var team = parameters.Int();
        var action = parameters.Get<string>(2) ?? "";
        var icon = parameters.Get<Picture>(0);
        if (team < 0 || team >= colors.Length)
        {
            Object.Active = false;
            return;
        }
        performerText.Text = (parameters.Get<string>(0) ?? "").SanitizeName().Color(colors[team]);
        victimText.Text = (parameters.Get<string>(1) ?? "").SanitizeName().Color(colors[team == 0 ? 1 : 0]);
        actionText.Object.Active = KindOf(action) is BattleMessageType.Connect or BattleMessageType.Disconnect;
        actionText.SetText(() => $" {action.Translate().Color(Color.White)} ");
        weaponIcon?.Picture = icon;
        weaponIcon?.Object.Active = icon != null;
        headShotIcon?.Object.Active = parameters.Get<bool>(0);
    }

    public void DestroySelf() => Object.Destroy();

    static BattleMessageType KindOf(string action) => action switch
    {
        "label_connected" => BattleMessageType.Connect,
        "label_disconnected" => BattleMessageType.Disconnect,
        "label_kill" => BattleMessageType.Kill,
        _ => BattleMessageType.None,
    };
}

/// <summary>Event that a line of the feed reports.</summary>
public enum BattleMessageType { None = 0, Connect = 1, Disconnect = 2, Kill = 3, Death = 4 }
