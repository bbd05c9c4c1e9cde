namespace Vrex;

/// <summary>What a place on a leaderboard brings, or several places that bring the same.</summary>
public class ItemRewardPlace : UIBase, IUIItem
{
    public Label place = null!, reward = null!;
    public Image? rewardIcon;
    public Color defaultColor = Color.White;

    public UIItemType ItemType => UIItemType.ItemRewardPlace;

    /// <summary>Takes the reward.</summary>
    public void Initialize(params object?[] parameters)
    {
        if (parameters.Get<ReferenceRewardPlace>(0) is not { } record) return;
        var isRange = record.maxPlace != 0 && record.maxPlace != record.place;
        place.Text = isRange ? $"{record.place}-{record.maxPlace}" : $"{record.place}";
        place.Color = defaultColor;
        reward.SetText(() => record.GetAmountString(Payer!));
        rewardIcon?.Picture = Resources.Load<Picture>(record.Icon);
    }

    public void DestroySelf() => Object.Destroy();
}
