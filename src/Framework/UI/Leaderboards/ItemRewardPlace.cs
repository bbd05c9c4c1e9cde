namespace Vrex;

/// <summary>A row with the reward for one place of a leaderboard, or for a range of places.</summary>
public class ItemRewardPlace : UIBase, IUIItem
{
    public Label place = null!, reward = null!;
    public Image? rewardIcon;
    public Color defaultColor = Color.White;

    public UIItemType ItemType => UIItemType.ItemRewardPlace;

    /// <summary>Fills the row. Parameter: the reward.</summary>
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
