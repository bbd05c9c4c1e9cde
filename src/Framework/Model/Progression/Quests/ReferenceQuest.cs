namespace Vrex;

/// <summary>Base class of quests. A quest has grades, each with a target and a reward. Subclasses define what counts towards the target.</summary>
public abstract class ReferenceQuest : Reference, ILoadListener
{
    /// <summary>List in which the quest is shown.</summary>
    [Saved] public QuestSection section = QuestSection.Achievements;

    /// <summary>Time after which the quest restarts, such as a day. Without a time resource, the quest does not restart.</summary>
    [Saved] public RequirementTimeResource requirement = new();
    [Saved] public ReferenceQuestGrades grades = new();

    /// <summary>Name of this class in saved dictionaries, such as "quest.merge".</summary>
    [Saved] public abstract string QuestType { get; }

    /// <summary>Whether lower progress values are better, as with places on a leaderboard.</summary>
    public bool lowerBetter;

    /// <summary>Whether the quest moves on to the next grade automatically, without a reward.</summary>
    [Saved("nextGradeOnComplete")] public bool nextGradeOnComlete;

    /// <summary>Whether the quest starts counting as soon as the profile has been loaded.</summary>
    public bool checkOnInit = true;

    protected ReferenceQuest() => type = ReferenceType.Quests;

    public override DataQuest? Data => base.Data as DataQuest;

    /// <summary>Grade whose target the player has to reach now, or null if there is none.</summary>
    public ReferenceQuestGrade? CurrentGrade => GradeFrom(0);

    /// <summary>Grade after the current one, or null if there is none.</summary>
    public ReferenceQuestGrade? NextGrade => GradeFrom(1);

    /// <summary>Highest possible level of a player in this quest. Quests that advance automatically end one level above the last grade.</summary>
    public long? LastLevel => grades.items.Max(grade => (long?)grade.level) + (IsAutoAdvancing ? 1 : 0);

    /// <summary>Whether the quest moves on to the next grade automatically.</summary>
    protected virtual bool IsAutoAdvancing => nextGradeOnComlete;

    /// <summary>Whether the player has reached the target of the current grade.</summary>
    protected virtual bool IsTargetReached => CurrentGrade?.amount <= Data?.Amount;

    /// <summary>Starts watching the value that the quest counts. Can be called repeatedly.</summary>
    public abstract void Init();

    /// <summary>Updates the progress, and completes the current grade if its target has been reached.</summary>
    public virtual void Check()
    {
        if (Data?.State == QuestState.Started && IsTargetReached) Complete();
    }

    /// <summary>Marks the current grade as completed.</summary>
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

    /// <summary>Gives the reward of the current grade if the player has earned it, even if the progress has fallen since.</summary>
    public void GetReward(IPayer payer)
    {
        if (CurrentGrade is { } grade && (Data?.State == QuestState.Completed || IsTargetReached)) Pay(grade, payer);
    }

    /// <summary>Gives the player the reward of a grade.</summary>
    protected virtual void Pay(ReferenceQuestGrade grade, IPayer payer) => grade.reward.Pay(payer, null, 1);

    /// <summary>Sets the ids of the grades. Quests and grades without a name get a common one for this type of quest.</summary>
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

    /// <summary>Checks the quest whenever the given data changes. Can be called repeatedly.</summary>
    protected void Watch(Data? source)
    {
        if (source is null) return;
        source.OnChangedItem -= Check;
        source.OnChangedItem += Check;
    }

    /// <summary>
    /// Returns the translated name. {0} is replaced by the target, {1} and higher numbers by further values. If there is a text with the
    /// same key and ".one", it is used for a target of 1.
    /// </summary>
    protected string NameWithTarget(params object?[] more) =>
        CurrentGrade is { } grade ? KeyFor(grade.amount).Translate([grade.amount, .. more]) : name;

    string KeyFor(double target) => target == 1 && ExtensionMethods.Localization?.TryLocalize(name + ".one", out _) == true ? name + ".one" : name;

    /// <summary>Returns the grade that is the given number of levels above the player's current one, or null.</summary>
    ReferenceQuestGrade? GradeFrom(long step) => Data is { } quest ? grades.ItemsByLevel.GetValueOrDefault(quest.Level + step) : null;
}

/// <summary>List in which a quest is shown.</summary>
public enum QuestSection { DailyQuests = 0, Achievements = 1 }
