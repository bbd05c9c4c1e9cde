namespace Vrex.UI.CROWD;

/// <summary>One line of the final table: a crowd and its rewards.</summary>
public class ItemTopRating : ItemCrowd
{
    /// <summary>Rows of the first places, and last that of all others.</summary>
    public Picture[] looks = [];

    /// <summary>Heights of these rows.</summary>
    public float[] heights = [];

    public Image teamColoredImage = null!, skinsIcon = null!;
    public Label rewardAmountText = null!, moneyAmountText = null!, skinsAmountText = null!, nicknameText = null!, positionTopText = null!;
    public SceneObject rewardPlacer = null!, positionTopPlacer = null!, deathIconPlacer = null!, ownSelectionBG = null!;

    /// <summary>Not changed by the code. Keeps the template's picture.</summary>
    public Image? rewardIcon;

    public override UIItemType ItemType => UIItemType.ItemTopRating;

    /// <summary>Sets up the row. Parameter: the crowd to show.</summary>
    public override void Initialize(params object?[] parameters) => UpdateData(parameters.Get<PlayerCrowd>(0)!);

    public void UpdateData(PlayerCrowd crowd)
    {
        nicknameText.Text = crowd.Nick;
        teamColoredImage.Color = crowd.Color;
        ownSelectionBG.Active = crowd.IsMine;
        skinsAmountText.Text = $"{crowd.Count}";
        positionTopText.Text = $"{crowd.Position}";
        Get<Image>()?.Picture = looks[Math.Min(crowd.Position, looks.Length) - 1];
        Transform.Size = Transform.Size with { Y = heights[Math.Min(crowd.Position, heights.Length) - 1] };
        (positionTopPlacer.Active, deathIconPlacer.Active) = (!crowd.IsDead, crowd.IsDead);
        if (crowd.MatchStats.Reward == null) Log.Error($"EMPTY Reward for {crowd.Nick}", this);
        ShowRewards(crowd.MatchStats.Reward, crowd.MatchStats.RewardPlace);
    }

    public void ShowRewards(ReferenceRewardUniversal? coins, ReferenceRewardUniversal? experience)
    {
        moneyAmountText.Text = coins?.GetAmountString(Payer!) ?? "";
        rewardAmountText.Text = experience?.GetAmountString(Payer!) ?? "";
        rewardPlacer.Active = experience != null;
    }
}
