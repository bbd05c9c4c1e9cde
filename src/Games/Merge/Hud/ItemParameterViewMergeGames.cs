namespace Vrex;

/// <summary>Shows one of the player's values with caption and icon.</summary>
public class ItemParameterViewMergeGames : UIBase, IUIItem
{
    public Label? textCaption, textValue;
    public Image? icon;

    public UIItemType ItemType => UIItemType.ItemParameterView;

    /// <summary>Sets up the view. Parameters: key of the caption, the value or its key, and path of the icon.</summary>
    public void Initialize(params object?[] parameters)
    {
        textCaption?.Text = (parameters.Get<string>(0) ?? "").Translate();
        textValue?.Text = (parameters.Get<string>(1) ?? "").Translate();
        icon?.Picture = Resources.Load<Picture>(parameters.Get<string>(2) ?? "") ?? icon.Picture;
    }

    public void DestroySelf() => Object.Destroy();
}
