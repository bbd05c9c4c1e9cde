namespace Vrex;

/// <summary>The frame for a list of what ranks bring. It has no page of its own: a template gives it one, and its entries.</summary>
public class WindowLevelReward : Window
{
    public Button? btnClose;
    public List<ItemLevelReward> items = [];

    protected override void Init() => closeWindowButton ??= btnClose;
}

/// <summary>An entry of that list, which shows what its template has.</summary>
public class ItemLevelReward : UIBase, IUIItem
{
    public UIItemType ItemType => UIItemType.ItemLevelReward;

    public void Initialize(params object?[] parameters) { }
    public void DestroySelf() => Object.Destroy();
}
