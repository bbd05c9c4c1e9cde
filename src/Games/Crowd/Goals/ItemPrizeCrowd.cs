namespace Vrex.UI;

/// <summary>Base class of tiles that show a reward: a skin or effect in the colours of its rarity, or an amount.</summary>
public abstract class ItemPrizeCrowd : ItemCrowd
{
    public Image image = null!;

    /// <summary>Caption with the number of the day.</summary>
    public Label? day;

    /// <summary>Parent of the item that shows the amount.</summary>
    public Transform rewardPlace = null!;
    public Image? back, gradient;

    /// <summary>Colours of the tile for each rarity.</summary>
    public ColorSet[] colors = [];

    /// <summary>Check mark of a received reward, and shade over one that can't be received yet.</summary>
    public SceneObject imageApply = null!, imageDark = null!;

    /// <summary>Lock on a reward that can't be received yet, and effect shown when the reward is received. Null for none.</summary>
    public SceneObject? imageLock, effect;

    /// <summary>Kinds of reward that are shown only by their picture, without an amount.</summary>
    public List<ReferenceType> fullImageType = [ReferenceType.Units, ReferenceType.Effects];

    /// <summary>Marks the reward as received, with an effect.</summary>
    public void Get()
    {
        effect?.Active = true;
        imageApply.Active = true;
    }

    /// <summary>Shows a reward on the tile.</summary>
    /// <param name="step">Number of the day or grade, counted from 0.</param>
    protected void Show(ReferenceRewardUniversal reward, UIItemType amountView, long step)
    {
        var isPicture = fullImageType.Contains(reward.resourceType);
        ColorSet.Paint(colors, isPicture ? GetRef<ReferenceObjectCrowd>(reward.resourceType, reward.ResourceId)?.TypeUnit : null, back, gradient);
        if (isPicture) image.Show(reward.Icon);
        else amountView.Create(rewardPlace, reward);
        day?.SetText(() => "label_day".Translate(step + 1));
    }
}
