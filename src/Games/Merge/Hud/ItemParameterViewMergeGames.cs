namespace Vrex;

/// <summary>A value of the player's with its caption and picture.</summary>
public class ItemParameterViewMergeGames : UIBase, IUIItem
{
    public Label? textCaption, textValue;
    public Image? icon;

    public UIItemType ItemType => UIItemType.ItemParameterView;

    /// <summary>Takes the keys of the caption and of the value, and the path of the picture.</summary>
    public void Initialize(params object?[] parameters)
    {
        textCaption?.Text = (parameters.Get<string>(0) ?? "").Translate();
        textValue?.Text = (parameters.Get<string>(1) ?? "").Translate();
        icon?.Picture = Resources.Load<Picture>(parameters.Get<string>(2) ?? "") ?? icon.Picture;
    }

    public void DestroySelf() => Object.Destroy();
}
