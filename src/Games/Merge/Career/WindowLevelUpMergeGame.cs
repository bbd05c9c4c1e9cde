using ZuTools;

namespace Vrex;

/// <summary>Celebrates a new rank: what it brought, the ship that can be reached now, and how far the next gems are.</summary>
public partial class WindowLevelUpMergeGame : Window
{
    const float PopTime = 0.2f, TextDelay = 0.4f, FirstRewardDelay = 0.6f, RewardDelay = 0.2f, ExitDelay = 1;

    public Button buttonExit = null!;
    public Label txtUserLevel = null!;

    /// <summary>The next level, on the chest that comes with it.</summary>
    public Label txtUserLevelChest = null!;
    public Transform cntAwardItems = null!;
    public ZuView wavesBigView = null!, wavesMediumView = null!, wavesSmallView = null!;
    public ZuView chestPrev = null!, chestNext = null!, chestCur = null!, ship = null!;
    public Image chestCurImage = null!, shipImage = null!;

    /// <summary>Stands above the rewards.</summary>
    public Label gotText = null!;

    readonly List<IUIItem> rewardItems = [];

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<IRank>(0) is { } rank) UpdateInfo(rank);
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        foreach (var view in Waves) view.PlayAnimation(UIAnimationEvent.Close);
        ship.PlayAnimation(UIAnimationEvent.Close);
    }

    ZuView[] Waves => [wavesBigView, wavesMediumView, wavesSmallView];

    void UpdateInfo(IRank rank)
    {
        txtUserLevel.Text = $"{rank.Level}";
        txtUserLevelChest.Text = $"{rank.Level + 1}";
        UpdateProgressImage(rank.Level);
        if (rank.Rewards is { } rewards) UpdateRewards([.. rewards.Items.OfType<ReferencePrice>()]);
        ShowShip();
        Animate();
    }

    void UpdateRewards(ReferencePrice[] rewards)
    {
        foreach (var item in rewardItems) item.DestroySelf();
        rewardItems.Clear();
        foreach (var reward in rewards)
            if (UIItemType.ItemLevelUpAward.Create<ItemLevelUpAwardMergeGames>(cntAwardItems, reward) is { } item)
            {
                PopUp(item.Transform, FirstRewardDelay + RewardDelay * rewardItems.Count);
                rewardItems.Add(item);
            }
        chestCurImage.Picture = Resources.Load<Picture>("UI/Icons/Rewards/" + ChestOf(rewards)) ?? chestCurImage.Picture;
        PopUp(gotText.Transform, TextDelay);
        PopUp(buttonExit.Transform, ExitDelay);
    }

    static string ChestOf(ReferencePrice[] rewards) =>
        !Has(rewards, "gems") ? "box_gold"
        : Has(rewards, "gold") ? "box_gg"
        : "box_gems";

    static bool Has(ReferencePrice[] rewards, string resource) =>
        rewards.Any(reward => reward.resourceType == ReferenceType.Resources && reward.resourceId.Contains(resource, StringComparison.Ordinal));

    static void PopUp(Transform target, float delay)
    {
        if (DOTWeen is not { } tweens) return;
        target.LocalScale = Vector3.Zero;
        var pop = tweens.DOScale(target, Vector3.One, PopTime);
        tweens.SetEase(pop, Ease.OutBack);
        tweens.SetDelay(pop, delay);
    }

    /// <summary>The highest ship that the player can have by now.</summary>
    void ShowShip()
    {
        var levels = new ReferenceSettingsLevelHelper();
        if (levels.UnitOf(levels.CurrentSettings?.maxUnitLevel) is { } unit) shipImage.Picture = Resources.Load<Picture>(unit.GetIcon("track", "")) ?? shipImage.Picture;
    }

    void Animate()
    {
        foreach (var view in (ZuView[])[.. Waves, chestPrev, chestNext, chestCur, ship]) view.PlayAnimation(UIAnimationEvent.Open);
        ship.PlayAnimation(UIAnimationEvent.Custom1);
    }
}
