namespace Vrex;

/// <summary>A reward on the wheel.</summary>
public class ItemSpinMergeGames : UIBase, IUIItem
{
    public Label? priceText;
    public Image? valutaIcon;

    IPrice? price;

    public UIItemType ItemType => UIItemType.ItemSpin;

    /// <summary>Takes the reward.</summary>
    public void Initialize(params object?[] parameters)
    {
        price = parameters.Get<IPrice>(0);
        if (price == null) return;
        Object.Name = $"{ItemType}[{price.Id}]";
        UpdateText();
        valutaIcon?.Picture = Resources.Load<Picture>(price.Icon) ?? valutaIcon.Picture;
    }

    public void DestroySelf() => Object.Destroy();

    public void SetValue(string text) => priceText?.Text = text;

    /// <summary>The language may have changed.</summary>
    protected override void OnEnabled() => UpdateText();

    void UpdateText()
    {
        if (price != null) SetValue(price.GetAmountString(Payer!).Translate());
    }
}
