namespace Vrex;

/// <summary>The parts of a special offer's button. It is laid out by hand, and refuses to be an entry of a list.</summary>
public class ItemSpecButton : UIBase, IUIItem
{
    public Image? backImage, icon;
    public Label? text;
    public Button? button;
    public string backImagePath = "", iconPath = "";

    public UIItemType ItemType => UIItemType.ItemSpecButton;
    public int ID { get; set; } = -1;

    public void Initialize(params object?[] parameters) => throw new NotSupportedException();
    public void DestroySelf() => throw new NotSupportedException();
    public void Move(int index) => throw new NotSupportedException();
}
