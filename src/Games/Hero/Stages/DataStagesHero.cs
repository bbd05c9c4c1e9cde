namespace Vrex;

/// <summary>Saved progress of the player through the stages.</summary>
public class DataStagesHero : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Stages;

    /// <summary>Number of stages won. Continues to count when the stages repeat.</summary>
    [Saved("current", Min = 0, Max = int.MaxValue)] public long CurrentStage { get; set; }

    /// <summary>Reward of the last stage won, until it is paid in full. Then null.</summary>
    public ReferenceLootBox? SavedReward { get; private set; }

    /// <summary>The stage to play next. Null if there are no stages.</summary>
    public DataStageHero? Current
    {
        get => Items.Count == 0 ? null : (DataStageHero)Items[Place];
        set
        {
            CurrentStage = Math.Max(0, Items.IndexOf(value!));
            Send();
        }
    }

    int Place
    {
        get
        {
            if (CurrentStage < Items.Count) return (int)Math.Max(0, CurrentStage);
            var start = Math.Clamp((Reference as ReferenceStagesHero)?.startCycle ?? 0, 0, Items.Count - 1);
            return start + (int)((CurrentStage - start) % (Items.Count - start));
        }
    }

    /// <summary>Counts the current stage as won and keeps its reward.</summary>
    /// <param name="recurcive">Whether the same stage is played again.</param>
    public void StageComplete(bool recurcive)
    {
        SavedReward = Current?.Reference.reward;
        if (!recurcive) CurrentStage++;
        Send();
    }

    /// <summary>Pays the saved reward and clears it.</summary>
    /// <param name="times">Number of times to pay it.</param>
    public void TakeSavedReward(Vector3 rewardPosition, long times, bool withAnimation, bool withLevelCoins)
    {
        SendToUI(Message.Reward, SavedReward, rewardPosition, times, withAnimation, withLevelCoins);
        SavedReward = null;
    }

    public override Data Create(IReference record) => new DataStageHero(FreeId, record);

    public override Data Create(Dictionary<string, object?> dictionary) => new DataStageHero(dictionary);
}

/// <summary>Saved state of a stage.</summary>
public class DataStageHero : Data
{
    public DataStageHero(string id, IReference reference) : base(id, reference) { }

    public DataStageHero(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceStageHero Reference => (ReferenceStageHero)base.Reference!;
}
