namespace Vrex.UI;

/// <summary>A tile with something to earn: a skin or an effect in the colours of its rarity, or an amount.</summary>
public abstract class ItemPrizeCrowd : ItemCrowd
{
    public Image image = null!;
    public Label? day;

    /// <summary>Holds the amount.</summary>
    public Transform rewardPlace = null!;
    public Image? back, gradient;
    public ColorSet[] colors = [];

    /// <summary>Mark what has been earned, and what has not; and the moment between.</summary>
    public SceneObject imageApply = null!, imageDark = null!;
    public SceneObject? imageLock, effect;

    /// <summary>The kinds of reward that are shown by their picture alone.</summary>
    public List<ReferenceType> fullImageType = [ReferenceType.Units, ReferenceType.Effects];

    public void Get()
    {
        effect?.Active = true;
        imageApply.Active = true;
    }

    /// <param name="step">Counted from 0.</param>
    protected void Show(ReferenceRewardUniversal reward, UIItemType amountView, long step)
    {
        var isPicture = fullImageType.Contains(reward.resourceType);
        ColorSet.Paint(colors, isPicture ? GetRef<ReferenceObjectCrowd>(reward.resourceType, reward.ResourceId)?.TypeUnit : null, back, gradient);
        if (isPicture) image.Show(reward.Icon);
        else amountView.Create(rewardPlace, reward);
        day?.SetText(() => string.Format("label_day".Translate(), step + 1));
    }
}
