namespace Vrex;

/// <summary>Creates the title of a screen and the button that leads to another page.</summary>
public class PanelHeader : UIBase
{
    /// <summary>Parent of the title.</summary>
    public Transform? root;

    /// <summary>Text key of the title.</summary>
    public string key = "window_shop_title";

    /// <summary>Page to which the button leads.</summary>
    public Page page = Page.Main;

    /// <summary>The header, created on first use. Null if there is no <see cref="root"/>.</summary>
    public ItemHeader? Header => field ??= root == null ? null : UIItemType.ItemHeader.Create<ItemHeader>(root, key, page);

    public Button? GetButtonObject() => Header?.HeaderButton;

    protected override void OnFirstFrame()
    {
        if (Header == null) Log.Error("Header is null", this);
    }
}
