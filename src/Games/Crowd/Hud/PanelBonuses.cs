namespace Vrex.UI.CROWD;

/// <summary>Shows the timed effects that are active on the player's crowd.</summary>
public class PanelBonuses : BattlePanel
{
    public Transform root = null!;

    readonly Dictionary<TimeBonusLogic, IUIItem?> items = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.BattleInformation || parameters.Get<TimeBonusLogic>(0) is not { } bonus) return;
        if (items.TryGetValue(bonus, out var item)) item?.Initialize(bonus);
        else items[bonus] = UIItemType.ItemTimeBonus.Create(root, bonus);
    }
}

/// <summary>Icon of a timed effect with its remaining seconds. Hidden once they are over, until the effect starts again.</summary>
public class ItemTimeBonus : ItemCrowd
{
    public Image icon = null!;
    public Label text = null!;

    TimeBonusLogic? timeBonus;
    int secondsShown;

    public override UIItemType ItemType => UIItemType.ItemTimeBonus;

    /// <summary>Sets up the item. Parameter: the timed effect to show.</summary>
    public override void Initialize(params object?[] parameters)
    {
        if (timeBonus == null) Object.Name += parameters.Get<TimeBonusLogic>(0)!.Type;
        timeBonus = parameters.Get<TimeBonusLogic>(0)!;
        icon.Picture = timeBonus.Sprite;
        Object.Active = icon.Picture != null;
        OnFrame();
    }

    protected override void OnFrame()
    {
        var seconds = (int)MathF.Ceiling(timeBonus?.Timer ?? 0);
        if (seconds <= 0) Object.Active = false;
        else if (seconds != secondsShown) text.Text = (secondsShown = seconds).ToTime();
    }
}
