namespace Vrex.UI.FARM;

/// <summary>A short notice with a picture and a line of text.</summary>
public class ItemPopup : UIBase, IUIItemRect
{
    const string Elements = "UI/Icons/Elements/", Box = "UI/Icons/Shop/image_box_1";

    public Image bgr = null!, icon = null!;
    public Label text = null!;

    public UIItemType ItemType => UIItemType.ItemPopup;

    /// <summary>
    /// Sets up the notice. Parameters: the <see cref="PopupType"/>, and what that type shows: a plot, an amount, the id of the currency, or
    /// the path of a plant's picture.
    /// </summary>
    public void Initialize(params object?[] parameters)
    {
        var kind = parameters.Get<PopupType>(0);
        var amount = parameters.Get<double>(0);
        var key = $"popup_{kind}".ToLowerInvariant();
        Log.Info($"Init {kind}");
        switch (kind)
        {
            case PopupType.Profits or PopupType.Interval: Show(parameters.Get<DataSlotFarm>(0)!.RefPlant!.icon, key); break;
            case PopupType.Purchase:
                bgr.Picture = ButtonPictures.Of("blue");
                Show(Elements + "image_hand_thumbs", $"{key}_{parameters.Str()!.Split('.', 2)[^1]}");
                break;
            case PopupType.Box: Show(Box, amount > 1 ? "popup_boxes" : key, () => amount, DataFarm.Current.AllSlotsOpened ? null : "popup_boxLater"); break;
            case PopupType.Gold or PopupType.Gems or PopupType.Seeds: Show(Elements + $"icon_{kind}".ToLowerInvariant(), key, () => amount.ToFormatNumberFarm(3)); break;
            case PopupType.TimeWarp: Show(Elements + "icon_time_part", key); break;
            case PopupType.Permanent: Show(Elements + "icon_crown", key, () => "3X"); break;
            case PopupType.Plants: Show(parameters.Str()!, key); break;
        }
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Shows picture and text.</summary>
    /// <param name="picture">Path of the picture.</param>
    /// <param name="key">Key of the text.</param>
    /// <param name="detail">Returns the value to insert into the text. Null if there is none.</param>
    /// <param name="hint">Key of a second line, or null.</param>
    void Show(string picture, string key, Func<object>? detail = null, string? hint = null)
    {
        icon.Picture = Resources.Load<Picture>(picture);
        text.SetText(() => key.Translate(detail?.Invoke()) + (hint is null ? "" : "\n" + hint.Translate()));
    }
}
