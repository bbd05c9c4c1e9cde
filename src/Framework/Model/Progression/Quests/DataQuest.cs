namespace Vrex;

/// <summary>How far the player is with a quest.</summary>
public class DataQuest : Data
{
    public DataQuest(string id, IReference reference) : base(id, reference) { }

    public DataQuest(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>How much of the target is done.</summary>
    [Saved] public double Amount { get; set; }

    /// <summary>Up to where a source that only ever grows has been counted.</summary>
    [Saved] public double LastAmount { get; private set; }

    /// <summary>The present grade; those below it are done.</summary>
    [Saved(Min = 0)] public long Level { get; set; }

    [Saved] public QuestState State { get; private set; }

    public override ReferenceQuest? Reference => base.Reference as ReferenceQuest;
    public ReferenceQuestGrade? CurrentGrade => Reference?.CurrentGrade;
    public ReferenceQuestGrade? NextGrade => Reference?.NextGrade;

    /// <summary>Begins to watch what the quest is about.</summary>
    public virtual void Init() => Reference?.Init();

    public void SetState(QuestState state)
    {
        if (state == State) return;
        State = state;
        SendToUI(Message.QuestStateChanged, this);
        Send();
    }

    public void IncrementAmount(double delta) => SetAmount(Amount + delta);

    /// <summary>What has been collected stays as it was then, whatever its source does.</summary>
    public void SetAmount(double value)
    {
        if (State == QuestState.Collected || value == Amount) return;
        Amount = value;
        Send();
    }

    /// <summary>Counts a source from here on, without a word.</summary>
    public void SetLastAmount(double value) => LastAmount = value;

    /// <summary>Adds what a source that only ever grows has gained since it was last seen.</summary>
    public void AddGain(double total)
    {
        if (total == LastAmount) return;
        var gain = Math.Max(0, total - LastAmount);
        SetLastAmount(total);
        IncrementAmount(gain);
        Send();
    }

    /// <summary>Gives the reward of a completed grade and goes on to the next one.</summary>
    /// <returns>Whether there was something to collect.</returns>
    public virtual bool Collect(IPayer payer)
    {
        if (State != QuestState.Completed || Reference is not { } quest) return false;
        quest.GetReward(payer);
        if (quest.NextGrade is null)
        {
            Amount = quest.CurrentGrade?.amount ?? Amount;
            SetState(QuestState.Collected);
            return true;
        }
        Level++;
        SetState(QuestState.Started);
        quest.Check();
        return true;
    }

    /// <summary>Begins at the first grade again. A reward that waits goes on waiting.</summary>
    public void Restart()
    {
        if (State == QuestState.Completed) return;
        Level = 0;
        Amount = 0;
        SetState(QuestState.Started);
        Send();
        Reference?.Check();
    }

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        Level = Math.Min(Level, Reference?.LastLevel ?? Level);
    }
}

/// <summary>How far a quest is.</summary>
public enum QuestState { Started = 0, Completed = 1, Collected = 2 }
