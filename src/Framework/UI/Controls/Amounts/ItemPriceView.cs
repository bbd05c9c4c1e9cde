namespace Vrex;

/// <summary>Shows a price or reward with its amount, caption and picture.</summary>
public class ItemPriceView : UIBase, IUIItem
{
    public UIItemType ItemType { get; set; } = UIItemType.ItemPriceView;

    /// <summary>Label for the amount. If the labels are swapped, for the caption.</summary>
    public Label? textRight;

    /// <summary>Label for the caption. If the labels are swapped, for the amount.</summary>
    public Label? textLeft;

    /// <summary>Background of the right label.</summary>
    public SceneObject? textRightBack;

    /// <summary>Background of the left label.</summary>
    public SceneObject? textLeftBack;

    /// <summary>Picture of the price, and the picture behind it.</summary>
    public Image? valutaIcon, imageIconBG;

    /// <summary>Picture for prices that have none.</summary>
    public string iconByDefault = "";

    /// <summary>Text style of both labels while the related button is disabled. Ignored unless the other two styles are set, too.</summary>
    public TextStyle? disabledFontAsset;

    /// <summary>Usual text styles of the left and the right label. Ignored unless all three styles are set.</summary>
    public TextStyle? mainLeftFontAsset, mainRightFontAsset;

    bool reverseTextPositions;
    Button? relatedButton;
    IReadOnlyList<PriceViewOption> option = [];

    /// <summary>Fills the view. Parameters: the price, whether the two labels are swapped, the options, and the button that contains the view.</summary>
    public void Initialize(params object?[] parameters)
    {
        reverseTextPositions = parameters.Get<bool>(0);
        option = parameters.Get<IReadOnlyList<PriceViewOption>>(0) ?? [];
        relatedButton = parameters.Get<Button>(0);
        UpdateFonts();
        UpdateItem(parameters.Get<IPrice>(0));
    }

    /// <summary>Returns the amount as text. If the price has a text for the right side, the amount is inserted there.</summary>
    public static string AmountOf(IPrice price)
    {
        var amount = price.GetAmountString(Payer!);
        return price.TextRight == "" ? amount : price.TextRight.Replace("{0}", amount);
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateItem(IPrice? price)
    {
        if (price == null)
        {
            Log.Error($"Error of update ItemPriceView by null IPrice for item {Object.Name}", this);
            return;
        }
        Object.Name = $"{ItemType}[{price.Id}]";
        var (amount, caption) = reverseTextPositions ? (textLeft, textRight) : (textRight, textLeft);
        Show(amount, () => AmountOf(price), price.Color);
        Show(caption, () => price.TextLeft.Translate(), price.Color);
        if (textRightBack != null) textRightBack.Active = !option.Contains(PriceViewOption.HideRight);
        if (textLeftBack != null) textLeftBack.Active = !option.Contains(PriceViewOption.HideLeft);
        if (valutaIcon == null) return;
        Show(valutaIcon, price.Icon == "" ? iconByDefault : price.Icon);
        if (imageIconBG != null) Show(imageIconBG, price.GetIcon("back", ""));
    }

    /// <summary>Shows this text in both labels instead of the price.</summary>
    public void SetValue(string text)
    {
        if (textRight != null) textRight.Text = text;
        if (textLeft != null) textLeft.Text = text;
    }

    /// <summary>Updates the text styles. Call this when the related button was enabled or disabled.</summary>
    public void UpdateFonts() => EnableFont(relatedButton is not { Interactable: false });

    /// <summary>Sets the text styles for an enabled or a disabled button.</summary>
    public void EnableFont(bool enable)
    {
        if (disabledFontAsset == null || mainLeftFontAsset == null || mainRightFontAsset == null) return;
        if (textLeft != null) textLeft.Style = enable ? mainLeftFontAsset : disabledFontAsset;
        if (textRight != null) textRight.Style = enable ? mainRightFontAsset : disabledFontAsset;
    }

    static void Show(Label? label, Func<string> text, Color color)
    {
        if (label == null) return;
        label.SetText(text);
        label.Object.Active = label.Text != "";
        label.Color = color;
    }

    static void Show(Image image, string path) => image.Picture = Resources.Load<Picture>(path) ?? image.Picture;
}

/// <summary>Parts that a price view leaves out.</summary>
public enum PriceViewOption
{
    None = 0,
    HideRight = 1,
    HideLeft = 2,
}
