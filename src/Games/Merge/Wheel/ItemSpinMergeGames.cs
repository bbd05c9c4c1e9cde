namespace Vrex;

/// <summary>A reward on the wheel.</summary>
public class ItemSpinMergeGames : UIBase, IUIItem
{
    public Label? priceText;
    public Image? valutaIcon;

    public UIItemType ItemType => UIItemType.ItemSpin;

    /// <summary>Takes the reward.</summary>
    public void Initialize(params object?[] parameters)
    {
        if (parameters.Get<IPrice>(0) is not { } price) return;
        Object.Name = $"{ItemType}[{price.Id}]";
        SetValue(price.GetAmountString(Payer!).Translate());
        if (valutaIcon != null) valutaIcon.Picture = Resources.Load<Picture>(price.Icon) ?? valutaIcon.Picture;
    }

    public void DestroySelf() => Object.Destroy();

    public void SetValue(string text)
    {
        if (priceText != null) priceText.Text = text;
    }
}
