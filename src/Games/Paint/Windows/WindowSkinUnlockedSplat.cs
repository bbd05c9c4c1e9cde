namespace Vrex.UI;

/// <summary>Presents a skin that the player has just received.</summary>
public class WindowSkinUnlockedSplat : WindowSplat
{
    public Button btnClose = null!;
    public ItemSkinSplat? item;

    Page backTo;

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(btnClose, () => SendToUI(Message.RequestPage, backTo == Page.None ? Page.Base : backTo));
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        backTo = parameters.Get<Page>(1);
        item?.Initialize(parameters);
    }
}

/// <summary>An entry for a daily reward. The game has none, so the entry stays empty.</summary>
public class ItemDailySplat : UIBase, IUIItem
{
    public UIItemType ItemType => UIItemType.ItemDailyBonus;

    public void Initialize(params object?[] parameters) { }
    public void DestroySelf() => Object.Destroy();
}
