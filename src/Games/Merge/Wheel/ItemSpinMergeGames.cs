namespace Vrex;

/// <summary>A reward on the wheel of fortune.</summary>
public class ItemSpinMergeGames : UIBase, IUIItem
{
    public Label? priceText;

    /// <summary>Icon of the reward.</summary>
    public Image? valutaIcon;

    IPrice? price;

    public UIItemType ItemType => UIItemType.ItemSpin;

    /// <summary>Sets up the view. Parameter: the reward.</summary>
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

    /// <summary>Updates the text, since the language may have changed while the wheel was hidden.</summary>
    protected override void OnEnabled() => UpdateText();

    void UpdateText()
    {
        if (price != null) SetValue(price.GetAmountString(Payer!).Translate());
    }
}
