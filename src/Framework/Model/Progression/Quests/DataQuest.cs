namespace Vrex;

/// <summary>Player's progress in one quest.</summary>
public class DataQuest : Data
{
    public DataQuest(string id, IReference reference) : base(id, reference) { }

    public DataQuest(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Progress towards the target of the current grade.</summary>
    [Saved] public double Amount { get; set; }

    /// <summary>Total of a source that only grows, such as the ads watched, when it was last counted.</summary>
    [Saved] public double LastAmount { get; private set; }

    /// <summary>Level of the current grade. All grades below are completed.</summary>
    [Saved(Min = 0)] public long Level { get; set; }

    [Saved] public QuestState State { get; private set; }

    public override ReferenceQuest? Reference => base.Reference as ReferenceQuest;

    /// <inheritdoc cref="ReferenceQuest.CurrentGrade"/>
    public ReferenceQuestGrade? CurrentGrade => Reference?.CurrentGrade;

    /// <summary>Whether there is nothing left to reach or to collect. A quest without rewards is completed after its last grade, but has nothing to collect.</summary>
    public bool IsFinished => State == QuestState.Collected || CurrentGrade is null;

    /// <inheritdoc cref="ReferenceQuest.NextGrade"/>
    public ReferenceQuestGrade? NextGrade => Reference?.NextGrade;

    /// <summary>Starts watching the value that the quest counts.</summary>
    public virtual void Init() => Reference?.Init();

    public void SetState(QuestState state)
    {
        if (state == State) return;
        State = state;
        SendToUI(Message.QuestStateChanged, this);
        Send();
    }

    /// <summary>Adds to the progress of the current grade.</summary>
    public void IncrementAmount(double delta) => SetAmount(Amount + delta);

    /// <summary>Sets the progress. Has no effect after the reward of the last grade has been collected.</summary>
    public void SetAmount(double value)
    {
        if (State == QuestState.Collected || value == Amount) return;
        Amount = value;
        Send();
    }

    /// <summary>Sets the total from which <see cref="AddGain"/> counts, without notifying listeners.</summary>
    public void SetLastAmount(double value) => LastAmount = value;

    /// <summary>Adds what a source has gained since the last call. For sources that only grow, such as the ads watched.</summary>
    /// <param name="total">Present total of the source.</param>
    public void AddGain(double total)
    {
        if (total == LastAmount) return;
        if (State != QuestState.Collected) Amount += Math.Max(0, total - LastAmount);
        SetLastAmount(total);
        Send();
    }

    /// <summary>Gives the reward of a completed grade and starts the next grade.</summary>
    /// <returns>Whether there was a reward to collect.</returns>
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

    /// <summary>Restarts the quest at the first grade. A reward must be collected before, or it is lost.</summary>
    public void Restart()
    {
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

/// <summary>State of a quest: in progress, completed with a reward to collect, or finished.</summary>
public enum QuestState { Started = 0, Completed = 1, Collected = 2 }
