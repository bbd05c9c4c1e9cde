namespace Vrex;

/// <summary>One grade of a quest, with its target and reward.</summary>
public class ReferenceQuestGrade : Reference, ILoadListener
{
    /// <summary>Lowest opacity of a colour that counts as set. Fainter colours are replaced by white.</summary>
    const float LeastOpacity = 0.1f;

    [Saved] public long level = 1;

    /// <summary>Progress that the player must reach.</summary>
    [Saved] public double amount = 1;
    [Saved] public ReferenceRewardUniversal reward = new();

    /// <summary>Rewards that resource quests give instead of <see cref="reward"/>.</summary>
    public ReferenceRewardsUniversal rewards = new();

    /// <summary>Path of the picture for a grade that has not been reached.</summary>
    [PicturePath] public string iconUnactive = "";

    public ReferenceQuestGrade() => type = ReferenceType.QuestsGrades;

    public void OnLoaded()
    {
        reward.id = id + ".reward";
        if (reward.Color.A < LeastOpacity) reward.Color = Color.White;
    }
}

/// <summary>All grades of a quest.</summary>
public class ReferenceQuestGrades : ReferenceLevels<ReferenceQuestGrade>
{
    protected override long LevelOf(ReferenceQuestGrade item) => item.level;
}
