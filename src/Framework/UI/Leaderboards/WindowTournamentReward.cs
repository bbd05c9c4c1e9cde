namespace Vrex;

/// <summary>Announces and pays the reward for the player's place on a leaderboard.</summary>
public class WindowTournamentReward : Window
{
    public Label tournamentText = null!, placeText = null!, rewardText = null!;
    public Image? imageMain, imageShadow;
    public Button okButton = null!;

    /// <summary>Colours for the first places. The last one is used for all other places.</summary>
    public List<Color> mainColors = [], shadowColors = [];

    /// <summary>Pictures for the first places. The last one is used for all other places.</summary>
    public List<Picture> mainPictures = [];

    DataTop? dataTop;

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(okButton, () => Close(-1));
    }

    /// <summary>Fills the window. Parameter: the leaderboard.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        dataTop = parameters.Get<DataTop>(0);
        if (dataTop?.Reference?.Rewards?.GetByPlace(dataTop.RewardPlace) is { } reward) UpdateInfo(dataTop, reward);
        else Close(-1);
    }

    /// <summary>Pays the reward, however the window was closed.</summary>
    protected override void Unsubscribe()
    {
        base.Unsubscribe();
        if (Payer is { } payer) dataTop?.PayReward(payer);
        dataTop = null;
    }

    void UpdateInfo(DataTop top, ReferenceRewardPlace reward)
    {
        placeText.SetText(() => "label_place".Translate(top.RewardPlace));
        tournamentText.Text = top.ReferenceId.Translate();
        rewardText.SetText(() => reward.GetAmountString(Payer!));
        if (mainPictures.Count > 0) imageMain?.Picture = ForPlace(mainPictures, top.RewardPlace);
        Paint(imageMain, mainColors, top.RewardPlace);
        Paint(imageShadow, shadowColors, top.RewardPlace);
    }

    static void Paint(Image? image, List<Color> colors, long place)
    {
        if (image != null && colors.Count > 0) image.Color = ForPlace(colors, place);
    }

    static T ForPlace<T>(List<T> looks, long place) => looks[(int)Math.Min(place, looks.Count) - 1];
}
