namespace Vrex;

/// <summary>One grade of a quest.</summary>
public class ReferenceQuestGrade : Reference, ILoadListener
{
    /// <summary>A colour as faint as this was never chosen.</summary>
    const float LeastOpacity = 0.1f;

    [Saved] public long level = 1;

    /// <summary>The target.</summary>
    [Saved] public double amount = 1;
    [Saved] public ReferenceRewardUniversal reward = new();

    /// <summary>What quests about a resource pay in place of the one reward.</summary>
    public ReferenceRewardsUniversal rewards = new();

    /// <summary>The picture of a grade that has not been reached.</summary>
    public string iconUnactive = "";

    public ReferenceQuestGrade() => type = ReferenceType.QuestsGrades;

    public void OnLoaded()
    {
        reward.id = id + ".reward";
        if (reward.Color.A < LeastOpacity) reward.Color = Color.White;
    }
}

/// <summary>The grades of a quest.</summary>
public class ReferenceQuestGrades : ReferenceLevels<ReferenceQuestGrade>
{
    protected override long LevelOf(ReferenceQuestGrade item) => item.level;
}
