namespace Vrex.UI.CROWD;

/// <summary>One line of the final table: a crowd and its rewards.</summary>
public class ItemTopRating : ItemCrowd
{
    /// <summary>Colour of the number of people, except in the player's row.</summary>
    static readonly Color others = Hex("#1EEBFF");

    /// <summary>Colours of the first places.</summary>
    static readonly Color[] medals = [Hex("#EBBE14"), Hex("#A0DCE1"), Hex("#CD7332")];

    /// <summary>Height of the rows of the first three places. The player's row is not higher, or the table would not always fit into its frame.</summary>
    public float highRow = 106;

    /// <summary>Height of all other rows.</summary>
    public float lowRow = 78;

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
        skinsAmountText.SetText(() => crowd.Count.ToFormatNumberSimple());
        skinsAmountText.Color = skinsIcon.Color = crowd.IsMine ? Color.White : others;
        positionTopText.Text = $"{crowd.Position}";
        positionTopText.Color = crowd.Position <= medals.Length ? medals[crowd.Position - 1] : Color.White;
        Transform.Size = Transform.Size with { Y = crowd.Position <= medals.Length ? highRow : lowRow };
        (positionTopPlacer.Active, deathIconPlacer.Active) = (!crowd.IsDead, crowd.IsDead);
        if (crowd.MatchStats.Reward == null) Log.Error($"EMPTY Reward for {crowd.Nick}", this);
        ShowRewards(crowd.MatchStats.Reward, crowd.MatchStats.RewardPlace);
    }

    public void ShowRewards(ReferenceRewardUniversal? coins, ReferenceRewardUniversal? experience)
    {
        moneyAmountText.SetText(() => coins?.GetAmountString(Payer!) ?? "");
        rewardAmountText.SetText(() => experience?.GetAmountString(Payer!) ?? "");
        rewardPlacer.Active = experience != null;
    }

    static Color Hex(string code) => Color.TryParse(code, out var color) ? color : Color.White;
}
