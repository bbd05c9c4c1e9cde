namespace Vrex.UI;

/// <summary>Presents a skin that the player has just received.</summary>
public class WindowSkinUnlockedSplat : WindowSplat
{
    public Button btnClose = null!;
    public ItemSkinSplat? item;

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(btnClose, () => Close(-1));
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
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
