namespace Vrex;

/// <summary>Gives a screen its title, with a button that leads to another page.</summary>
public class PanelHeader : UIBase
{
    /// <summary>Where the title is made.</summary>
    public Transform? root;
    public string key = "window_shop_title";
    public Page page = Page.Main;

    /// <summary>Made when it is first asked for.</summary>
    public ItemHeader? Header => field ??= root == null ? null : UIItemType.ItemHeader.Create<ItemHeader>(root, key, page);

    public Button? GetButtonObject() => Header?.HeaderButton;

    protected override void OnFirstFrame()
    {
        if (Header == null) Log.Error("Header is null", this);
    }
}
