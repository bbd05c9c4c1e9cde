namespace Vrex;

/// <summary>Title of a screen, with a button that leads to another page.</summary>
public class ItemHeader : UIBase, IUIItem
{
    public UIButtonSetPage button = null!;
    public LocalizationLabel text = null!;

    public UIItemType ItemType => UIItemType.ItemHeader;
    public Button? HeaderButton => button.ButtonObject;

    /// <summary>Sets up the header. Parameters: key of the title, and the page that the button opens. Without a page the button is hidden.</summary>
    public void Initialize(params object?[] parameters)
    {
        text.key = parameters.Get<string>(0) ?? "";
        button.page = parameters.Get<Page>(0);
        button.Object.Active = button.page != Page.None;
    }

    public void DestroySelf() => Object.Destroy();
}
