namespace Vrex;

/// <summary>Something that VIP gives for good.</summary>
public class ItemSpecialGiftMergeGames : UIBase, IUIItem
{
    public Image icon = null!;
    public Label boostInfoText = null!;

    public UIItemType ItemType => UIItemType.ItemSpecialGift;

    /// <summary>Takes the gift as a reward.</summary>
    public void Initialize(params object?[] parameters)
    {
        if (parameters.Get<ReferenceRewardUniversal>(0) is not { } reward) return;
        icon.Picture = Resources.Load<Picture>(reward.Icon) ?? icon.Picture;
        boostInfoText.SetText(() => reward.TextRight.Translate());
    }

    public void DestroySelf() => Object.Destroy();
}
