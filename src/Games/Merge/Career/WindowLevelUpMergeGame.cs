using ZuTools;

namespace Vrex;

/// <summary>
/// Celebrates a new rank. Shows its rewards, the player's best ship, and the progress to the next rank that brings gems.
/// </summary>
public class WindowLevelUpMergeGame : Window
{
    /// <summary>Seconds that an element takes to pop up.</summary>
    const float PopTime = 0.2f;

    /// <summary>Seconds before the heading of the rewards pops up.</summary>
    const float TextDelay = 0.4f;

    /// <summary>Seconds before the first reward pops up.</summary>
    const float FirstRewardDelay = 0.6f;

    /// <summary>Seconds between two rewards.</summary>
    const float RewardDelay = 0.2f;

    /// <summary>Seconds before the exit button pops up.</summary>
    const float ExitDelay = 1;

    const string Gems = "resources.gems";

    public Button buttonExit = null!;
    public Label txtUserLevel = null!;

    /// <summary>The next rank, shown on its chest.</summary>
    public Label txtUserLevelChest = null!;
    public Transform cntAwardItems = null!;
    public ZuView wavesBigView = null!, wavesMediumView = null!, wavesSmallView = null!;

    /// <summary>Animated chest of the previous rank.</summary>
    public ZuView chestPrev = null!;

    /// <summary>Animated chest of the next rank.</summary>
    public ZuView chestNext = null!;

    /// <summary>Animated chest of the new rank.</summary>
    public ZuView chestCur = null!;

    /// <summary>Animation of the player's best ship.</summary>
    public ZuView ship = null!;

    public Image chestCurImage = null!, chestNextImage = null!, shipImage = null!;

    /// <summary>Heading of the rewards. Hidden if there are none.</summary>
    public Label gotText = null!;

    /// <summary>Bar for the progress to the next ranks that bring gems.</summary>
    public Slider experienceProgress = null!;

    /// <summary>Rank at the start of the bar.</summary>
    public Label txtStartLevel = null!;

    /// <summary>Rank at the first step of the bar.</summary>
    public Label txtFirstStepLevel = null!;

    /// <summary>Rank at the second step of the bar.</summary>
    public Label txtSecondStepLevel = null!;

    /// <summary>Rank at the third step of the bar.</summary>
    public Label txtThirdStepLevel = null!;

    /// <summary>Check mark of the first step. Hidden until the player has reached the step.</summary>
    public SceneObject objGotText1 = null!;

    /// <summary>Check mark of the second step. Hidden until the player has reached the step.</summary>
    public SceneObject objGotText2 = null!;

    /// <summary>Check mark of the third step. Hidden until the player has reached the step.</summary>
    public SceneObject objGotText3 = null!;

    readonly List<IUIItem> rewardItems = [];

    /// <summary>Ranks that bring gems, in groups of three steps. Each group starts with the last rank of the previous group.</summary>
    float[][]? rewardIntervals;

    ZuView[] Waves => [wavesBigView, wavesMediumView, wavesSmallView];

    /// <summary>Returns the rewards of a rank that this window can show.</summary>
    static ReferencePrice[] RewardsOf(IRank rank) =>
        [.. rank.Rewards?.Items.OfType<ReferencePrice>().Where(reward => reward.resourceType is ReferenceType.Resources or ReferenceType.Slots or ReferenceType.Spawns) ?? []];

    /// <summary>Returns the rewards of all ranks after the given one, up to the new rank. Equal ones are added up.</summary>
    static ReferencePrice[] RewardsSince(long level, IRank rank) =>
    [
        .. Enumerable.Range((int)level, (int)(rank.Level - level)).SelectMany(index => RewardsOf(RankSystem!.GetRank(index)!))
            .GroupBy(reward => (reward.resourceType, reward.ResourceId)).Select(Sum),
    ];

    static ReferencePrice Sum(IEnumerable<ReferencePrice> equal)
    {
        var first = equal.First();
        var sum = ReferenceRewardUniversal.CopyWithAmount(first, equal.Sum(reward => reward.amount));
        sum.TextLeft = first.TextLeft;
        return sum;
    }

    static void ShowChest(Image chest, IRank rank) =>
        chest.Picture = Resources.Load<Picture>("UI/Icons/Rewards/" + ChestOf(RewardsOf(rank))) ?? chest.Picture;

    /// <summary>Shows the chest of the next rank, or none after the last rank.</summary>
    void ShowNextChest(IRank rank)
    {
        var next = RankSystem?.GetRank((int)rank.Level);
        chestNext.Object.Active = next?.Level > rank.Level;
        if (chestNext.Object.Active) ShowChest(chestNextImage, next!);
    }

    static string ChestOf(ReferencePrice[] rewards) =>
        !Has(rewards, "gems") ? "box_gold"
        : Has(rewards, "gold") ? "box_gg"
        : "box_gems";

    static bool Has(ReferencePrice[] rewards, string resource) =>
        rewards.Any(reward => reward.resourceType == ReferenceType.Resources && reward.ResourceId.Contains(resource, StringComparison.Ordinal));

    static float[] GetCurrentInterval(float[][] intervals, long level) =>
        intervals.FirstOrDefault(levels => levels[0] <= level && level <= levels[^1], intervals[^1]);

    /// <summary>Returns the progress on the bar, from 0 to 1. All steps have the same length, however many ranks they span.</summary>
    static float GetFillAmount(float[] levels, long level) =>
        levels.Length == 1 ? 1 : levels.Zip(levels.Skip(1), (from, to) => Math.Clamp((level - from) / (to - from), 0, 1)).Average();

    /// <summary>Parameters: the new rank, and the one that the player had before. He may have reached several at once.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<IRank>(0) is { } rank) UpdateInfo(rank, parameters.Get<IRank>(1));
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        foreach (var view in (ZuView[])[.. Waves, ship])
        {
            view.CompleteAnimations();
            view.PlayAnimation(UIAnimationEvent.Close);
        }
    }

    public void UpdateInfo(IRank rank, IRank? before = null)
    {
        txtUserLevel.Text = $"{rank.Level}";
        txtUserLevelChest.SetText(() => LevelText(rank.Level + 1));
        UpdateProgressImage(rank.Level);
        UpdateRewards(RewardsSince(before?.Level ?? rank.Level - 1, rank));
        ShowChest(chestCurImage, rank);
        ShowNextChest(rank);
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
                item.Transform.Size = item.Transform.Size with { X = Math.Min(item.Transform.Size.X, cntAwardItems.Size.X / rewards.Length) };
                PopUp(item.Transform, FirstRewardDelay + RewardDelay * rewardItems.Count);
                rewardItems.Add(item);
            }
        gotText.Object.Active = rewards.Length > 0;
        PopUp(gotText.Transform, TextDelay);
        PopUp(buttonExit.Transform, ExitDelay);
    }

    static void PopUp(Transform target, float delay)
    {
        target.LocalScale = Vector3.Zero;
        Tween.Scale(target, Vector3.One, PopTime, Ease.OutBack).WithDelay(delay);
    }

    /// <summary>Shows the highest ship that the player has reached.</summary>
    void ShowShip()
    {
        var levels = new ReferenceSettingsLevelHelper();
        if (levels.UnitOf(levels.CurrentSettings?.maxUnitLevel) is { } unit) shipImage.Picture = Resources.Load<Picture>(unit.GetIcon("track", "")) ?? shipImage.Picture;
    }

    void Animate()
    {
        foreach (var motion in (UIAnimationEvent[])[UIAnimationEvent.Open, UIAnimationEvent.Custom1, UIAnimationEvent.Custom2])
            foreach (var wave in Waves) wave.PlayAnimation(motion);
        foreach (var view in (ZuView[])[chestPrev, chestNext, chestCur, ship]) view.PlayAnimation(UIAnimationEvent.Open);
        ship.PlayAnimation(UIAnimationEvent.Custom1);
    }

    void UpdateProgressImage(long level)
    {
        rewardIntervals ??= [.. ExcludeRewardIntervals().Select(LevelsOf)];
        if (rewardIntervals.Length == 0) return;
        var interval = GetCurrentInterval(rewardIntervals, level);
        txtStartLevel.SetText(() => LevelText(interval[0]));
        ShowStep(txtFirstStepLevel, objGotText1, interval.ElementAtOrDefault(1), level);
        ShowStep(txtSecondStepLevel, objGotText2, interval.ElementAtOrDefault(2), level);
        ShowStep(txtThirdStepLevel, objGotText3, interval.ElementAtOrDefault(3), level);
        experienceProgress.Value = GetFillAmount(interval, level);
    }

    static void ShowStep(Label label, SceneObject reached, float step, long level)
    {
        label.Transform.Parent!.Object.Active = step > 0;
        label.SetText(() => LevelText(step));
        reached.Active = level >= step;
    }

    static string LevelText(float level) => $"{"label_level".Translate()} {(long)level}";

    static List<RewardsInterval> ExcludeRewardIntervals()
    {
        var intervals = new List<RewardsInterval>();
        var interval = new RewardsInterval();
        foreach (var rank in (GetRefs<ReferenceRanks>(ReferenceType.Ranks)?.items ?? []).OrderBy(rank => rank.Level))
        {
            if (rank.Level != 1 && !rank.Rewards.items.Exists(reward => reward.ResourceId == Gems)) continue;
            var hasRoom = interval.FillRank(rank);
            if (hasRoom) continue;
            intervals.Add(interval);
            interval = new();
            interval.FillRank(rank);
        }
        if (interval.GetLevels() != Vector4.Zero) intervals.Add(interval);
        return intervals;
    }

    /// <summary>Returns the ranks of an interval, without its unused places.</summary>
    static float[] LevelsOf(RewardsInterval interval)
    {
        var levels = interval.GetLevels();
        return [.. new[] { levels.X, levels.Y, levels.Z, levels.W }.Where(level => level > 0)];
    }
}
