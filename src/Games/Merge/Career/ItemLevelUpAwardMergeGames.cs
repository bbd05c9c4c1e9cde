namespace Vrex;

/// <summary>One reward of a new rank.</summary>
public class ItemLevelUpAwardMergeGames : UIBase, IUIItemRect
{
    public Image icon = null!;
    public Label amountText = null!, awardNameText = null!;

    /// <summary>Panel shown instead of <see cref="amountText"/> for rewards that are not resources.</summary>
    public SceneObject specialAmountPlace = null!;
    public Label specialAmountText = null!;

    public UIItemType ItemType => UIItemType.ItemLevelUpAward;

    /// <summary>Sets up the reward. Parameter: the <see cref="ReferencePrice"/> to show.</summary>
    public void Initialize(params object?[] parameters)
    {
        if (parameters.Get<ReferencePrice>(0) is not { } price) return;
        var isResource = price.resourceType == ReferenceType.Resources;
        string Amount(string sign) => price.amount > 0 ? sign + price.amount.ToFormatNumber() : "none".Translate();
        icon.Picture = Resources.Load<Picture>(price.Icon) ?? icon.Picture;
        amountText.SetText(() => Amount(""));
        amountText.Object.Active = isResource;
        specialAmountText.SetText(() => Amount("+"));
        specialAmountPlace.Active = !isResource;
        awardNameText.Text = price.TextLeft.Translate();
    }

    public void DestroySelf() => Object.Destroy();
}
