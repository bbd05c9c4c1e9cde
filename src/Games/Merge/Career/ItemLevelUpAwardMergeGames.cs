namespace Vrex;

/// <summary>One of the things that a new rank has brought.</summary>
public class ItemLevelUpAwardMergeGames : UIBase, IUIItem
{
    public Image icon = null!;
    public Label amountText = null!, awardNameText = null!;

    /// <summary>Stands in place of the amount for what is no resource.</summary>
    public SceneObject specialAmountPlace = null!;
    public Label specialAmountText = null!;

    public UIItemType ItemType => UIItemType.ItemLevelUpAward;

    public void Initialize(params object?[] parameters)
    {
        if (parameters.Get<ReferencePrice>(0) is not { } price) return;
        var isResource = price.resourceType == ReferenceType.Resources;
        var amount = price.amount > 0 ? price.amount.ToFormatNumber() : "none".Translate();
        icon.Picture = Resources.Load<Picture>(price.Icon) ?? icon.Picture;
        amountText.Text = amount;
        amountText.Object.Active = isResource;
        specialAmountText.Text = "+" + amount;
        specialAmountPlace.Active = !isResource;
        awardNameText.Text = price.TextLeft.Translate();
    }

    public void DestroySelf() => Object.Destroy();
}
