/*
 * Draws the bar that leads over the ranks that bring gems. On the first call UpdateProgressImage
 * builds the intervals with ExcludeRewardIntervals and LevelsOf and keeps them, so later changes
 * to the ranks don't show. It then picks the interval for the level and sets the start label, the
 * three steps and the bar from it.
 */
namespace Vrex;

public partial class WindowLevelUpMergeGame
{
    const string Gems = "resources.gems";

    public Slider experienceProgress = null!;
    public Label txtStartLevel = null!, txtFirstStepLevel = null!, txtSecondStepLevel = null!, txtThirdStepLevel = null!;

    /// <summary>Marks a step that has been reached.</summary>
    public SceneObject objGotText1 = null!, objGotText2 = null!, objGotText3 = null!;

    /// <summary>Each goes over three ranks that bring gems, and begins where the one before it ends.</summary>
    float[][]? rewardIntervals;

    void UpdateProgressImage(long level)
    {
        rewardIntervals ??= [.. ExcludeRewardIntervals().Select(LevelsOf)];
        if (rewardIntervals.Length == 0) return;
        // A level on the border of two intervals gets the earlier one: with 1, 5, 10, 15 and 15,
        // 20, 25, 30, level 15 shows the first, completed. A level that fits none gets the last.
        var interval = rewardIntervals.FirstOrDefault(levels => levels[0] <= level && level <= levels[^1], rewardIntervals[^1]);
        txtStartLevel.Text = LevelText(interval[0]);
        ShowStep(txtFirstStepLevel, objGotText1, interval.ElementAtOrDefault(1), level);
        ShowStep(txtSecondStepLevel, objGotText2, interval.ElementAtOrDefault(2), level);
        ShowStep(txtThirdStepLevel, objGotText3, interval.ElementAtOrDefault(3), level);
        // With ranks 1, 5, 10, 15 and level 7, the parts are 1, 0.4 and 0, so the bar stands at
        // about 0.47.
        experienceProgress.Value = FillAmount(interval, level);
    }

    static void ShowStep(Label label, SceneObject reached, float step, long level)
    {
        // A step missing from a short interval arrives as 0, the default of ElementAtOrDefault,
        // and is hidden with its parent.
        label.Transform.Parent!.Object.Active = step > 0;
        label.Text = LevelText(step);
        reached.Active = level >= step;
    }

    static string LevelText(float level) => "c_lv".Translate() + (long)level;

    /// <summary>All steps are equally long on the bar, however many ranks they take.</summary>
    static float FillAmount(float[] levels, long level) =>
        levels.Length == 1 ? 1 : levels.Zip(levels.Skip(1), (from, to) => Math.Clamp((level - from) / (to - from), 0, 1)).Average();

    static List<RewardsInterval> ExcludeRewardIntervals()
    {
        var intervals = new List<RewardsInterval>();
        var interval = new RewardsInterval();
        foreach (var rank in (GetRefs<ReferenceRanks>(ReferenceType.Ranks)?.items ?? []).OrderBy(rank => rank.level))
        {
            // Rank 1 is kept even without gems, so that the first interval has a start.
            if (rank.level != 1 && !rank.Rewards.items.Exists(reward => reward.resourceId == Gems)) continue;
            var hasRoom = interval.FillRank(rank);
            if (hasRoom) continue;
            // The rank that made FillRank return false is also passed to the new interval and
            // becomes its start.
            intervals.Add(interval);
            interval = new();
            interval.FillRank(rank);
        }
        // The last interval may be partly filled and still counts, even with a single rank, for
        // which the bar is full. It is left out only if it is all zero, as when there are no
        // ranks.
        if (interval.GetLevels() != Vector4.Zero) intervals.Add(interval);
        return intervals;
    }

    /// <summary>Without the places that are still free.</summary>
    static float[] LevelsOf(RewardsInterval interval)
    {
        var levels = interval.GetLevels();
        return [.. new[] { levels.X, levels.Y, levels.Z, levels.W }.Where(level => level > 0)];
    }
}
