namespace Vrex;

/// <summary>Button of a special offer. It is placed in the layout by hand, so the methods for list entries throw.</summary>
public class ItemSpecButton : UIBase, IUIItem
{
    public Image? backImage, icon;
    public Label? text;
    public Button? button;
    public string backImagePath = "", iconPath = "";

    public UIItemType ItemType => UIItemType.ItemSpecButton;

    /// <summary>Number of the button, or -1 if it has none.</summary>
    public int ID { get; set; } = -1;

    public void Initialize(params object?[] parameters) => throw new NotSupportedException();
    public void DestroySelf() => throw new NotSupportedException();
    public void Move(int index) => throw new NotSupportedException();
}
