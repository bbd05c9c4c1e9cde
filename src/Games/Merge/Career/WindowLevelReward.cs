namespace Vrex;

/// <summary>Window with a list of rank rewards. The template defines its page and its entries.</summary>
public class WindowLevelReward : Window
{
    public Button? btnClose;
    public List<ItemLevelReward> items = [];

    protected override void Init() => closeWindowButton ??= btnClose;
}

/// <summary>Entry in the list of rank rewards. Its content comes from the template.</summary>
public class ItemLevelReward : UIBase, IUIItem
{
    public UIItemType ItemType => UIItemType.ItemLevelReward;

    public void Initialize(params object?[] parameters) { }
    public void DestroySelf() => Object.Destroy();
}
