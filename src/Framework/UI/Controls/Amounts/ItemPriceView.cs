namespace Vrex;

/// <summary>Shows a price or a reward: an amount, a caption and a picture. One template for each place where prices stand.</summary>
public class ItemPriceView : UIBase, IUIItem
{
    public UIItemType ItemType { get; set; } = UIItemType.ItemPriceView;

    /// <summary>Bears the amount, in a reversed view the caption.</summary>
    public Label? textRight;
    public Label? textLeft;

    /// <summary>Stands behind the amount, wherever that is.</summary>
    public SceneObject? textRightBack;
    public SceneObject? textLeftBack;
    public Image? valutaIcon, imageIconBG;

    /// <summary>For prices without a picture.</summary>
    public string iconByDefault = "";

    /// <summary>How the texts look while the button below them can't be pressed, and otherwise; only if all three are there.</summary>
    public TextStyle? disabledFontAsset, mainLeftFontAsset, mainRightFontAsset;

    bool reverseTextPositions;
    Button? relatedButton;
    IReadOnlyList<PriceViewOption> option = [];

    /// <summary>Takes the price, whether the labels change places, the options, and the button on which the view lies.</summary>
    public void Initialize(params object?[] parameters)
    {
        reverseTextPositions = parameters.Get<bool>(0);
        option = parameters.Get<IReadOnlyList<PriceViewOption>>(0) ?? [];
        relatedButton = parameters.Get<Button>(0);
        UpdateFonts();
        UpdateItem(parameters.Get<IPrice>(0));
    }

    /// <summary>The amount in words of the price's own, if it has any.</summary>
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

    /// <summary>Shows a text in place of the price's own.</summary>
    public void SetValue(string text)
    {
        if (textRight != null) textRight.Text = text;
        if (textLeft != null) textLeft.Text = text;
    }

    /// <summary>To be called when the button was switched on or off.</summary>
    public void UpdateFonts() => EnableFont(relatedButton is not { Interactable: false });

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

/// <summary>What a price view leaves away.</summary>
public enum PriceViewOption
{
    None = 0,
    HideRight = 1,
    HideLeft = 2,
}
