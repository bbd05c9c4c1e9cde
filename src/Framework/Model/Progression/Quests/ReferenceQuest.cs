namespace Vrex;

/// <summary>A goal in grades, each with its own target and reward. The kinds say what counts towards it.</summary>
public abstract class ReferenceQuest : Reference, ILoadListener
{
    [Saved] public QuestSection section = QuestSection.Achievements;

    /// <summary>How long a quest lasts that comes again and again. One without a time resource comes once.</summary>
    [Saved] public RequirementTimeResource requirement = new();
    [Saved] public ReferenceQuestGrades grades = new();

    /// <summary>Names the kind in the dictionary form.</summary>
    [Saved] public abstract string QuestType { get; }

    /// <summary>Whether a lower amount is better, as it is with places.</summary>
    public bool lowerBetter;

    /// <summary>Goes on to the next grade by itself, without a reward.</summary>
    [Saved("nextGradeOnComplete")] public bool nextGradeOnComlete;

    /// <summary>Whether the quest runs as soon as the profile has loaded.</summary>
    public bool checkOnInit = true;

    protected ReferenceQuest() => type = ReferenceType.Quests;

    public override DataQuest? Data => base.Data as DataQuest;
    public ReferenceQuestGrade? CurrentGrade => GradeFrom(0);
    public ReferenceQuestGrade? NextGrade => GradeFrom(1);

    /// <summary>The highest level that a player can have: one that goes on by itself ends behind its last grade.</summary>
    public long? LastLevel => grades.items.Max(grade => (long?)grade.level) + (IsAutoAdvancing ? 1 : 0);

    protected virtual bool IsAutoAdvancing => nextGradeOnComlete;
    protected virtual bool IsTargetReached => CurrentGrade?.amount <= Data?.Amount;

    /// <summary>Begins to watch the source. It may be called again.</summary>
    public abstract void Init();

    /// <summary>Brings the progress up to date and completes the grade if its target has been reached.</summary>
    public virtual void Check()
    {
        if (Data?.State == QuestState.Started && IsTargetReached) Complete();
    }

    public virtual void Complete()
    {
        if (Data is not { } quest) return;
        Log.Info("COMPLETE!!");
        quest.SetState(QuestState.Completed);
        if (nextGradeOnComlete)
        {
            quest.SetState(QuestState.Started);
            quest.Level++;
        }
        quest.Send();
    }

    /// <summary>Pays the reward of the present grade if it has been earned, also when the source has fallen since.</summary>
    public void GetReward(IPayer payer)
    {
        if (CurrentGrade is { } grade && (Data?.State == QuestState.Completed || IsTargetReached)) Pay(grade, payer);
    }

    protected virtual void Pay(ReferenceQuestGrade grade, IPayer payer) => grade.reward.Pay(payer, null, 1);

    /// <summary>Grades are numbered below their quest; what has no name goes by that of its kind.</summary>
    public void OnLoaded()
    {
        var description = QuestType + ".description";
        if (name == "") name = description;
        foreach (var grade in grades.items)
        {
            grade.id = $"{id}.grades.{grade.level}";
            grade.OnLoaded();
            if (grade.name == "") grade.name = description;
        }
    }

    /// <summary>Checks the quest at every change of the item, however often the quest is set up.</summary>
    protected void Watch(Data? source)
    {
        if (source is null) return;
        source.OnChangedItem -= Check;
        source.OnChangedItem += Check;
    }

    /// <summary>The translated name, in which {0} is the target. The kinds can tell more.</summary>
    protected string NameWithTarget(params object?[] more) =>
        CurrentGrade is { } grade ? string.Format(name.Translate(), [grade.amount, .. more]) : name;

    ReferenceQuestGrade? GradeFrom(long step) => Data is { } quest ? grades.ItemsByLevel.GetValueOrDefault(quest.Level + step) : null;
}

/// <summary>The list in which a quest is shown.</summary>
public enum QuestSection { DailyQuests = 0, Achievements = 1 }
