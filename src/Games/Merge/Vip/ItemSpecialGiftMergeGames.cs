namespace Vrex;

/// <summary>A lasting benefit of VIP.</summary>
public class ItemSpecialGiftMergeGames : UIBase, IUIItem
{
    public Image icon = null!;
    public Label boostInfoText = null!;

    public UIItemType ItemType => UIItemType.ItemSpecialGift;

    /// <summary>Sets up the view. Parameter: the benefit as a <see cref="ReferenceRewardUniversal"/>.</summary>
    public void Initialize(params object?[] parameters)
    {
        if (parameters.Get<ReferenceRewardUniversal>(0) is not { } reward) return;
        icon.Picture = Resources.Load<Picture>(reward.Icon) ?? icon.Picture;
        boostInfoText.SetText(() => reward.TextRight.Translate());
    }

    public void DestroySelf() => Object.Destroy();
}
