namespace Vrex.UI;

/// <summary>Presents a new ball: the one that comes with its page.</summary>
public class WindowSkinUnlockedSplat : WindowSplat
{
    public Button btnClose = null!;
    public ItemSkinSplat? item;

    Page backTo;

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(btnClose, () => Request(backTo == Page.None ? Page.Base : backTo));
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        backTo = parameters.Get<Page>(1);
        item?.Initialize(parameters);
    }
}

/// <summary>The tile of a daily reward. There is none, so it stays empty.</summary>
public class ItemDailySplat : UIBase, IUIItem
{
    public UIItemType ItemType => UIItemType.ItemDailyBonus;

    public void Initialize(params object?[] parameters) { }
    public void DestroySelf() => Object.Destroy();
}
