namespace Vrex;

/// <summary>The title of a screen, and the button beside it.</summary>
public class ItemHeader : UIBase, IUIItem
{
    public UIButtonSetPage button = null!;
    public LocalizationLabel text = null!;

    public UIItemType ItemType => UIItemType.ItemHeader;
    public Button? HeaderButton => button.ButtonObject;

    /// <summary>Takes the key of the title and the page to which the button leads; without a page there is no button.</summary>
    public void Initialize(params object?[] parameters)
    {
        text.key = parameters.Get<string>(0) ?? "";
        button.page = parameters.Get<Page>(0);
        button.Object.Active = button.page != Page.None;
    }

    public void DestroySelf() => Object.Destroy();
}
